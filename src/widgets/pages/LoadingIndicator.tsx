import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";

/** A turning ring in the middle of its place. Where the wait is over at once, it doesn't even flash. */
export function LoadingIndicator(): ReactNode {
  return (
    <div
      role="status"
      aria-label={t("base.loading")}
      tabIndex={-1}
      className="flex grow outline-none animate-fade-in items-center justify-center p-4 [animation-delay:200ms] [animation-fill-mode:backwards]"
    >
      <div className="size-10 animate-spin rounded-full border-4 border-primary border-t-transparent" />
    </div>
  );
}
