import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { formatReadableDateToText, formatReadableHour } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import type { DonateResponse } from "../records.ts";
import { openOwnDonation } from "./openOwnDonation.ts";
import { isSameDay, timeOf } from "./ownDonations.ts";

interface Props {
  readonly donation: DonateResponse;
  /** The day's heading stands above it. */
  readonly opensDay: boolean;
  readonly closesDay: boolean;
  readonly isPaid: boolean;
}

/** One of the user's own donations. Those of a day lie together on one card. */
function ItemDonation({ donation, opensDay, closesDay, isPaid }: Props): ReactNode {
  const { amount, code, donateTarget, message } = donation;
  const time = timeOf(donation);
  return (
    <div className="px-4">
      {opensDay && <h2 className="text-headline-medium pt-4 pb-2">{formatReadableDateToText(time)}</h2>}
      <button
        type="button"
        onClick={() => void openOwnDonation(donation, isPaid)}
        className={`flex w-full flex-col gap-1 bg-white p-4 text-left text-14 wrap-anywhere active:bg-fill ${opensDay ? "rounded-t-xl" : "border-t border-divider"} ${closesDay ? "rounded-b-xl" : ""}`}
      >
        <span className="flex w-full items-center gap-2">
          <b className="min-w-0 grow text-16 font-bold text-success-end tabular-nums">{formatNumber(amount)}</b>
          <span className="min-h-5.5 min-w-4 rounded-md bg-primary-light/40 px-2 py-0.5 text-12 text-primary-dark">
            {code}
          </span>
        </span>
        <span className="text-ink">
          {t("my-donation.to")}:{" "}
          <b className="font-semibold">{donateTarget?.name ?? t("my-donation.no-donate-target")}</b>
        </span>
        {message && <span className="text-ink">&quot;{message}&quot;</span>}
        <span className="text-13 text-grey">{formatReadableHour(time)}</span>
      </button>
    </div>
  );
}

const drawer = (isPaid: boolean) => (donation: DonateResponse, index: number, all: readonly DonateResponse[]) => (
  <ItemDonation
    donation={donation}
    opensDay={!isSameDay(donation, all[index - 1])}
    closesDay={!isSameDay(donation, all[index + 1])}
    isPaid={isPaid}
  />
);

/** How lists draw paid and unpaid donations. */
export const drawDonation = { COMPLETED: drawer(true), PENDING: drawer(false) };

export const DONATION_SIZE = 112;
