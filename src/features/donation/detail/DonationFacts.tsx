import type { ReactNode } from "react";
import IconHeart from "~icons/tabler/heart-filled";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { getUserDonationMessage } from "../../statement/transactionTexts.ts";
import { DonorName } from "../cards/Donor.tsx";
import { CodeTag } from "../cards/UserDonationWidget.tsx";
import type { DonateResponse } from "../records.ts";

/** What is known of a donation. */
export function DonationFacts({ donation }: { donation: DonateResponse }): ReactNode {
  const { amount, code, message, updatedTime, createdTime } = donation;
  const rows: readonly (readonly [string, ReactNode])[] = [
    [
      t("base.money"),
      <b key="amount" className="text-16 font-bold text-success-end">
        {formatNumber(Math.trunc(amount))}
      </b>,
    ],
    [t("donation.sender"), <DonorName key="sender" {...donation} />],
    [t("donation.donation-code"), code && <CodeTag code={code} />],
    [t("donation.donation-content"), message && getUserDonationMessage(donation)],
    [t("donation.donation-time"), formatDate(formatServerDate(updatedTime ?? createdTime), "dd/MM/yyyy, HH:mm")],
  ];
  return (
    <div className="relative overflow-hidden rounded-2xl bg-white p-4">
      <IconHeart className="absolute inset-0 m-auto size-36 text-primary opacity-5" />
      <dl className="relative flex flex-col gap-4">
        {rows.map(([label, value]) => (
          <div key={label} className="flex items-baseline justify-between gap-6">
            <dt className="shrink-0 text-12 text-grey">{label}</dt>
            <dd className="min-w-0 text-right text-14 wrap-anywhere text-ink">{value}</dd>
          </div>
        ))}
      </dl>
    </div>
  );
}
