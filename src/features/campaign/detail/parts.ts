import type { DonateTarget } from "../records.ts";

/** What every part of a campaign's page is given. */
export interface PartProps {
  /** The newest version. One that only a list has brought so far lacks photos, situations and its report. */
  readonly campaign: DonateTarget;
  /** The campaign's own answer is there, so that what it lacks is really missing. */
  readonly isWhole: boolean;
  /** The signed-in user owns it. */
  readonly isOwner: boolean;
}
