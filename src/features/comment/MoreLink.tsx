import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import type { Side } from "../../widgets/lists/ListEdge.tsx";

interface Props {
  readonly side: Side;
  readonly count: number;
  readonly isLoading?: boolean;
  readonly onTap: () => void;
}

/** Brings the comments or replies that stand before or after those that are there. */
export function MoreLink({ side, count, isLoading = false, onTap }: Props): ReactNode {
  if (isLoading)
    return (
      <div
        role="status"
        aria-label={t("base.loading")}
        tabIndex={-1}
        className="-my-1.5 flex h-10 items-center outline-none"
      >
        <div className="size-4 animate-spin rounded-full border-2 border-grey-light border-t-transparent" />
      </div>
    );
  return (
    <button
      type="button"
      onClick={onTap}
      className="text-title-small h-15 w-full text-center text-grey in-[article]:-my-1.5 in-[article]:h-10 in-[article]:text-start"
    >
      {side === "more" ? t("comment.see-more-comment", count) : t("comment.see-more-prv-comment", count)}
    </button>
  );
}
