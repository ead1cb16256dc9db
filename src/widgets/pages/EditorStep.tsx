import type { ReactNode } from "react";
import { takeFocus } from "../../core/navigation/takeFocus.ts";

interface Props {
  /** From 1 on. Give it as the key, too. */
  readonly step: number;
  readonly children: ReactNode;
}

/** What is filled in on one step of an editor. The keyboard and screen readers go on there, once its page has been opened. */
export function EditorStep({ step, children }: Props): ReactNode {
  return (
    <div
      ref={step > 1 ? takeFocus : undefined}
      tabIndex={-1}
      className="flex min-h-0 grow flex-col gap-4 overflow-y-auto px-4 pt-2 pb-8 outline-none"
    >
      {children}
    </div>
  );
}
