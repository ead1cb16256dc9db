import { t } from "../../../core/texts.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { payDonation } from "../payment/payDonation.ts";
import type { DonateResponse } from "../records.ts";
import { openPaidDonateResult } from "./routes.ts";

/** In these states a campaign takes no more donations. */
const CLOSED = ["COMPLETED", "PAUSE", "UNAVAILABLE"];

/** Whether the user pays all the same. */
async function wantsToPay({ donateTarget }: DonateResponse): Promise<boolean> {
  if (!donateTarget || !CLOSED.includes(donateTarget.status)) return true;
  const answer = await showGeneralDialog<boolean>({
    title: t("my-donation.invalid-status"),
    message: t("my-donation.error-message"),
    okText: t("base.quit"),
    cancelText: t("base.next"),
    onCancel: (close) => close(true),
  }).result;
  return answer === true;
}

/** Opens one of the user's own donations: the thanks for a paid one, the way to pay another. */
export async function openOwnDonation(donation: DonateResponse, isPaid: boolean): Promise<void> {
  if (isPaid) return openPaidDonateResult({ donateId: donation.id });
  if (await wantsToPay(donation)) await payDonation(donation);
}
