import { useId, type ComponentProps, type ReactNode } from "react";
import { t } from "../../core/texts.ts";

interface Props extends ComponentProps<"div"> {
  /** What screen readers call them together. */
  readonly name: string;
}

/** Many things of one kind. The Tab key comes to one of them alone, and who listens is told that the arrow keys walk on. */
export function WalkedByKeys({ name, children, ...group }: Props): ReactNode {
  const hint = useId();
  return (
    <div role="group" aria-label={name} aria-describedby={hint} {...group}>
      {children}
      <span id={hint} hidden>
        {t("base.walk-by-keys")}
      </span>
    </div>
  );
}
