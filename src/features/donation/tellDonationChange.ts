import { logError } from "../../core/log.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { readObject } from "../things/loadedObject.ts";
import { donationChange, type DonationChange } from "./donationChange.ts";

/** Brings the sums and donors of a campaign up to date wherever it shows. */
async function readAgain(donateTargetId: string): Promise<void> {
  if (!campaigns.get(donateTargetId)) return;
  try {
    await readObject("donateTarget", donateTargetId);
  } catch (failure) {
    logError("A campaign whose donations changed", failure);
  }
}

/** Tells whoever lists donations or sums them up, and brings the campaigns up to date that they went to. */
export function tellDonationChange(change: DonationChange): void {
  donationChange.broadcast(change);
  for (const id of change.donateTargetIds) void readAgain(id);
}
