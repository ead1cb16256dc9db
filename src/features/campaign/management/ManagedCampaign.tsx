import type { ReactNode } from "react";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { formatNumber, formatNumberAsCurrency } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { campaigns } from "../campaigns.ts";
import { StatusTag } from "../cards/StatusTag.tsx";
import type { DonateTarget } from "../records.ts";
import { openDonateTargetDetail } from "../routes.ts";

/** From here on an amount is shortened. */
const LARGE = 10_000_000;

const amountText = (amount: number) =>
  amount < LARGE ? formatNumber(amount) : formatNumberAsCurrency(Math.trunc(amount));

const Figure = ({ label, value }: { label: string; value: string }): ReactNode => (
  <span className="min-w-fit odd:flex-5 even:flex-6">
    <span className="block text-12 text-grey">{label}</span>
    <span className="text-display-small block text-primary">{value}</span>
  </span>
);

interface Props {
  readonly data: DonateTarget;
  readonly onEdit: () => void;
}

/** One of one's own campaigns, with what came in and what can be done about it. */
export function ManagedCampaign({ data, onEdit }: Props): ReactNode {
  const { id, name, photo, status, updatedTime, createdTime, actualAmount, nbDonation } =
    useRecord(campaigns, data) ?? data;
  const changed = updatedTime ?? createdTime;
  const open = () => void openDonateTargetDetail({ donateTargetId: id });
  const action = "min-h-12 flex-1 text-14 text-grey active:brightness-95";
  return (
    <article aria-label={name} className="relative rounded-2xl bg-fill">
      <button type="button" onClick={open} className="flex w-full gap-3 p-3 text-left active:brightness-95">
        <Picture photo={photo} width={120} height={120} className="size-30 shrink-0 rounded-xl bg-grey-light" />
        <span className="flex min-w-0 grow flex-col justify-between">
          <span className="text-12 text-grey">
            {t("target-management.updated")} {changed && formatDate(formatServerDate(changed), "dd/MM/yyyy HH:mm")}
          </span>
          <span className="text-display-small line-clamp-2">{name}</span>
          <span className="flex flex-wrap gap-x-2">
            <Figure label={t("target-management.gained")} value={amountText(actualAmount ?? 0)} />
            <Figure label={t("target-management.number-donated")} value={formatNumber(nbDonation)} />
          </span>
        </span>
      </button>
      <span className="pointer-events-none absolute top-4.5 left-0 flex">
        <StatusTag status={status} />
      </span>
      <div className="flex divide-x divide-divider border-t border-divider">
        <button type="button" onClick={open} className={action}>
          {t("target-management.detail")}
        </button>
        <button type="button" onClick={onEdit} className={action}>
          {t("base.edit")}
        </button>
      </div>
    </article>
  );
}
