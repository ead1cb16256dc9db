import { Broadcast } from "../../core/state/Broadcast.ts";
import type { CharityJourneyModel } from "../journey/records.ts";

/** What a campaign's page loads part by part. */
export type DonateTargetPart = "campaign" | "posts" | "journeys" | "companions" | "spendings";

/**
 * Something of a campaign has changed on the server that no shared record tells: a donation, a new stop of its
 * journey, a spending … Whoever shows that part asks for it anew.
 */
export const donateTargetChange = new Broadcast<{
  readonly donateTargetId: string;
  readonly part: DonateTargetPart;
  /** The new stop, for whoever shows the journey. */
  readonly created?: CharityJourneyModel;
}>();
