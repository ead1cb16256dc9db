import { Broadcast } from "../../core/state/Broadcast.ts";

export interface DonationChange {
  /** A moved donation names the campaign that it left as well as the new one. */
  readonly donateTargetIds: readonly string[];
  /** The donation that was moved, and the campaign that it left. */
  readonly moved?: { readonly id: string; readonly from: string } | undefined;
}

/**
 * Donations were announced or changed on the server: a new one, another note, another campaign. Whoever lists donations
 * or sums them up asks for them anew.
 */
export const donationChange = new Broadcast<DonationChange>();
