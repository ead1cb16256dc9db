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
        <span className="flex flex-wrap items-center gap-x-1">
          <span>
            {t("distribution-report.payment")}{" "}
            <b className="font-semibold whitespace-nowrap text-ink">
              {formatNumber(amount)} {t("base.vnd")}
            </b>
          </span>
          <span className="ml-auto flex items-center gap-1 text-primary">
            {!!medias?.length && <IconPhoto className="size-4 shrink-0 text-grey" />}
            {t("distribution-report.view-detail")}
          </span>
        </span>
        <span className="mt-1 line-clamp-2 text-ink">{content}</span>
      </span>
    </button>
  );
}
