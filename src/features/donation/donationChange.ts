import { Broadcast } from "../../core/state/Broadcast.ts";

/**
 * Donations were announced or changed on the server: a new one, another note, another campaign. Whoever lists donations
 * or sums them up asks for them anew. A moved donation names the campaign that it left as well as the new one.
 */
export const donationChange = new Broadcast<{
  readonly donateTargetIds: readonly string[];
  /** The donation that was moved, and the campaign that it left. */
  readonly moved?: { readonly id: string; readonly from: string } | undefined;
}>();
