import type { ReactNode } from "react";
import IconPhoto from "~icons/tabler/photo";
import { formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import type { PaidRow } from "../paidRows.ts";
import { paidAt } from "../records.ts";

interface Props extends PaidRow {
  readonly onTap: () => void;
}

/** What some money was spent on, in a list that is joined day by day. */
export function ItemPaidByDay({ spending, countOfDay, isLastOfDay, onTap }: Props): ReactNode {
  const { amount, medias, content } = spending;
  const corners = `${countOfDay ? "rounded-t-xl" : "border-t border-white"} ${isLastOfDay ? "rounded-b-xl" : ""}`;
  return (
    <button type="button" onClick={onTap} className="text-headline-small block w-full text-left">
      {countOfDay && (
        <span className="block pt-4 pb-2">
          {formatStringDateToString(formatServerDate(paidAt(spending)))}
          <span className="ml-2 text-primary">({countOfDay})</span>
        </span>
      )}
      <span className={`block bg-fill px-3 py-1.5 ${corners}`}>
        <span className="flex items-center gap-1">
          {t("distribution-report.payment")}{" "}
          <b className="min-w-0 grow truncate font-semibold text-ink">
            {formatNumber(amount)} {t("base.vnd")}
          </b>
          {medias.length > 0 && <IconPhoto className="size-4 shrink-0" />}
          <span className="shrink-0 text-primary">{t("distribution-report.view-detail")}</span>
        </span>
        <span className="mt-1 line-clamp-2 text-ink">{content}</span>
      </span>
    </button>
  );
}
