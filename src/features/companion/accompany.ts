import { getTokenInfo } from "../../core/server/session.ts";
import { offerLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { returnToCampaignAfterLogin } from "../account/afterLogin.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { isCreatedCompanion, isOnGoing } from "../campaign/progress.ts";
import type { DonateTarget } from "../campaign/records.ts";
import { typeCompanionValue } from "./enumerations.ts";
import { openCompanionCampaign, openRegisterCompanion } from "./routes.ts";

const UNDER_WAY: readonly unknown[] = [typeCompanionValue.AWAIT, typeCompanionValue.ACCOMPANYING];

/**
 * Whether somebody who isn't its owner can offer to collect for a campaign, as far as that is known. Who does so already
 * can't.
 */
export function mayAccompany(campaign: DonateTarget): boolean {
  const isWanted = campaign.enableCompanion ?? !campaigns.isWhole(campaign.id);
  const isOpen = isWanted && isOnGoing(campaign) && isCreatedCompanion(campaign);
  return isOpen && !UNDER_WAY.includes(campaign.companionStatus);
}

interface Offer {
  readonly donateTargetId: string;
  /** Whose goal is raised; without one, the user begins to collect. */
  readonly companionId?: string | undefined;
  readonly money?: number | undefined;
}

/** Lets the signed-in user offer to collect for a campaign, and takes them to their page as a companion. */
export async function offerToCollect(offer: Offer): Promise<void> {
  const companionId = await openRegisterCompanion<string>(offer);
  if (companionId !== undefined) void openCompanionCampaign({ companionId, donateTargetId: offer.donateTargetId });
}

/** The same for everybody. Who has to sign in first finds the campaign again. */
export async function accompany(donateTargetId: string): Promise<void> {
  if (!getTokenInfo()) {
    await returnToCampaignAfterLogin(donateTargetId, offerLogin);
    return;
  }
  await offerToCollect({ donateTargetId });
}
