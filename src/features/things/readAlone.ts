import { DonateClient } from "../campaign/DonateClient.ts";
import { EventClient } from "../event/EventClient.ts";
import { PostClient } from "../feed/PostClient.ts";
import { CharityJourneyClient } from "../journey/CharityJourneyClient.ts";
import { MilestoneClient } from "../journey/MilestoneClient.ts";
import type { FeedKind, FeedObject } from "./feedObjects.ts";

/** Asks the server for one thing of a kind by itself. */
export const readAlone: { readonly [Kind in FeedKind]: (id: string) => Promise<FeedObject<Kind>["record"]> } = {
  post: PostClient.getPost,
  donateTarget: DonateClient.getDonateTarget,
  event: EventClient.eventDetail,
  milestone: MilestoneClient.milestoneDetail,
  journey: CharityJourneyClient.detail,
};
