import type { ReactNode } from "react";
import { isStopped, timeLeftText } from "../progress.ts";
import type { DonateTarget } from "../records.ts";
import { StatusTagInHomeFeed } from "./StatusTagInHomeFeed.tsx";

/** What is left of a campaign's time, over the corner of its picture. One without an end has none. */
export function TimeTag({ campaign }: { campaign: DonateTarget }): ReactNode {
  return (campaign.endTime || isStopped(campaign)) && <StatusTagInHomeFeed text={timeLeftText(campaign)} />;
}
