import { stillThere } from "../campaign/campaigns.ts";
import type { DonateTarget } from "../campaign/records.ts";
import { isGone } from "./gone.ts";

/** Sends what was posted for a campaign, by the campaign's id: for none once that was deleted, wherever it was. */
export async function forCampaign<Answer>(
  campaign: Pick<DonateTarget, "id" | "deleted"> | null | undefined,
  send: (donateTargetId: string | undefined) => Promise<Answer>,
): Promise<Answer> {
  const id = stillThere(campaign)?.id;
  try {
    return await send(id);
  } catch (failure) {
    if (id === undefined || !isGone("donateTarget", failure)) throw failure;
    return send(undefined);
  }
}
