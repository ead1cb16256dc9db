import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import type { DonateResponse } from "../records.ts";
import { openDonateResult } from "../routes.ts";
import { tellDonationChange } from "../tellDonationChange.ts";

/** Shows how to pay a donation. Once that is closed it may have been paid, so all that it counts for is asked for anew. */
export async function payDonation(donation: DonateResponse): Promise<void> {
  await openDonateResult({ donation });
  const donateTargetId = donation.donateTarget?.id;
  tellDonationChange({ donateTargetIds: donateTargetId ? [donateTargetId] : [] });
  // It doesn't say whether it came through a companion.
  if (donateTargetId) donateTargetChange.broadcast({ donateTargetId, part: "companions" });
}
