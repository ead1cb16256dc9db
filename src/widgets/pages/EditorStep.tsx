import { useLayoutEffect, useRef, type ReactNode } from "react";
import { takeFocus } from "../../core/navigation/takeFocus.ts";
import { t } from "../../core/texts.ts";

interface Props {
  /** From 1 on. */
  readonly step: number;
  readonly stepCount: number;
  readonly children: ReactNode;
}

/** What is filled in on one step of an editor. The keyboard and screen readers go on there, once its page has been opened. */
export function EditorStep({ step, stepCount, children }: Props): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const former = useRef(step);
  useLayoutEffect(() => {
    if (former.current !== step) takeFocus(place.current);
    former.current = step;
  }, [step]);
  return (
    <div
      key={step}
      ref={place}
      role="group"
      aria-label={t("base.step-of", step, stepCount)}
      tabIndex={-1}
      className="flex min-h-0 grow flex-col gap-4 overflow-y-auto px-4 pt-2 pb-8 outline-none"
    >
      {children}
    </div>
  );
}
