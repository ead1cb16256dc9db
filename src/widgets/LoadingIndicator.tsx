import type { ReactNode } from "react";
import { t } from "../core/texts.ts";

/** Stands in the middle of what is still on its way. */
export function LoadingIndicator(): ReactNode {
  return (
    <div role="status" aria-label={t("base.loading")} className="grid place-items-center">
      <div className="size-10 animate-spin rounded-full border-4 border-primary border-t-transparent" />
    </div>
  );
}
