import { preference } from "../../../core/preferences.ts";
import * as s from "../../../core/schema.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { DonateResponse } from "../records.ts";
import { openDonateResult } from "../routes.ts";
import { tellDonationChange } from "../tellDonationChange.ts";

/** What somebody is about to pay: while they are in their bank's app, a phone may end this one. */
const openPayment = preference("openPayment", s.object({ donation: DonateResponse, since: s.int }));

/** Who comes back after so many milliseconds comes for something else. */
const LONGEST_AWAY = 3 * 3_600_000;

/** The donation that somebody was about to pay when the last run ended. */
export function leftToPay(): DonateResponse | undefined {
  const last = openPayment.get();
  if (!last) return undefined;
  if (Date.now() - last.since < LONGEST_AWAY) return last.donation;
  openPayment.remove();
  return undefined;
}

/** Shows how to pay a donation. Once that is closed it may have been paid, so all that it counts for is asked for anew. */
export async function payDonation(donation: DonateResponse): Promise<void> {
  openPayment.set({ donation, since: Date.now() });
  const isLeft = await openDonateResult<true>({ donation });
  if (isLeft) openPayment.remove();
  const donateTargetId = donation.donateTarget?.id;
  tellDonationChange({ donateTargetIds: donateTargetId ? [donateTargetId] : [] });
  // It doesn't say whether it came through a companion.
  if (donateTargetId) donateTargetChange.broadcast({ donateTargetId, part: "companions" });
}
