import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { formatReadableDateWithHour } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { donateStatusText, type DonateStatus } from "../enumerations.ts";
import type { DonateResponse } from "../records.ts";

function Entry({ name, children }: { name: string; children: ReactNode }): ReactNode {
  return (
    <div className="min-w-0 flex-auto">
      <dt className="text-12 text-grey">{name}</dt>
      <dd className="mt-0.5 text-14 font-medium wrap-anywhere text-ink select-text">{children}</dd>
    </div>
  );
}

const STATUS_COLOR: Record<DonateStatus, string> = { COMPLETED: "text-success-end", PENDING: "text-warning" };

interface Props {
  readonly donation: DonateResponse;
  readonly time: string;
  readonly status: DonateStatus;
}

/** When a donation was made, whether it is paid, to whom it goes and how much it is. */
export function DonationEntries({ donation, time, status }: Props): ReactNode {
  const { amount, payment, doneeUser } = donation;
  const { bankAccount, paymentAmount } = payment;
  // Beside the code to pay with there is no photo: one of another code would lead the money elsewhere.
  const photo = status === "COMPLETED" ? doneeUser.profilePhoto : undefined;
  return (
    <div className="flex flex-col gap-3">
      <dl className="flex gap-4 *:last:shrink-0">
        <Entry name={t("base.date")}>{formatReadableDateWithHour(time)}</Entry>
        <Entry name={t("base.status")}>
          <span className={STATUS_COLOR[status]}>{t(donateStatusText[status])}</span>
        </Entry>
      </dl>
      <div className="flex items-center gap-4">
        <dl className="min-w-0 flex-auto">
          <Entry name={t("base.to")}>
            <span className="block font-semibold">{bankAccount.accountName.toUpperCase()}</span>
            {t("donation.stk")} {bankAccount.accountNo} {t("donation.at")} {bankAccount.bankName}
          </Entry>
        </dl>
        {photo?.small && <CircleUserAvatar photo={photo} size={40} />}
      </div>
      <dl>
        <Entry name={t("base.money")}>
          <b className="text-18 font-bold">{formatNumber(paymentAmount ?? amount)}</b> {t("base.vnd")}
        </Entry>
      </dl>
    </div>
  );
}
