import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";

/** Whose page it is. A host's end tells, so a long one is cut at its beginning, where anything can stand. */
export function SiteName({ host }: { readonly host: string | undefined }): ReactNode {
  return (
    <span dir="rtl" className="block truncate text-left">
      <bdi dir="ltr">{host ?? t("base.other-website")}</bdi>
    </span>
  );
}
