import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import type { DonateTargetNullable } from "../records.ts";

/** What a campaign is for, and whether it is urgent: small labels for a corner of its picture. */
export function CategoryTags({
  categoryName,
  urgent,
}: Pick<DonateTargetNullable, "categoryName" | "urgent">): ReactNode {
  return (
    <div className="flex items-center gap-2">
      {categoryName && (
        <span className="truncate rounded-lg bg-peach px-2 py-1 text-12 leading-4 text-primary-dark">
          {categoryName}
        </span>
      )}
      {urgent && (
        <span
          role="img"
          aria-label={t("rescue.menu-rescue", 1)}
          className="shrink-0 rounded-md bg-required px-1 text-12 leading-5 font-bold text-white"
        >
          SOS
        </span>
      )}
    </div>
  );
}
