import { formatDateTimeToServerDate } from "../../core/formats/dates.ts";
import { isLost } from "../../core/server/failures.ts";
import { t } from "../../core/texts.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { openDialog } from "../../widgets/dialogs/dialogs.tsx";
import {
  showToastErrorMessage,
  showToastSuccessMessage,
  showToastWarningMessage,
} from "../../widgets/dialogs/messages.tsx";
import { campaigns } from "../campaign/campaigns.ts";
import { showPublished } from "../composer/publishing.ts";
import { whenGone } from "../things/gone.ts";
import { readObject } from "../things/loadedObject.ts";
import { CharityJourneyClient } from "./CharityJourneyClient.ts";
import { journeys } from "./journeys.ts";
import { PopUpShareAddCharityJourney } from "./PopUpShareAddCharityJourney.tsx";
import type { CharityJourneyModel } from "./records.ts";

/** Shares a stop as a post. It shows once the server has done it. A failure is told above the page that may open next. */
async function share(journey: CharityJourneyModel): Promise<void> {
  const { id } = journey;
  const failed = (failure: unknown) =>
    showToastErrorMessage(t(isLost(failure) ? "error.network-error-title" : "charity-journey.shared-to-feed-fail"));
  if (!(await isDone([CharityJourneyClient.shareToFeed, id], whenGone({ kind: "journey", record: journey }), failed)))
    return;
  journeys.keepUnknown([journey]);
  journeys.change(id, { shared: true, sharedDate: formatDateTimeToServerDate(new Date()) });
  // The list of a journey may have left out what its card shows.
  const record = await readObject("journey", id).catch(() => undefined);
  if (record) showPublished({ kind: "journey", record });
  showToastSuccessMessage(t("charity-journey.shared-to-feed-success"));
}

/**
 * Offers the owner of a journey to share one of its stops, which has a number there unless it is new. Ends once they have
 * declined or it is done.
 */
export async function offerToShare(journey: CharityJourneyModel, number?: number): Promise<void> {
  const campaign = campaigns.get(journey.donateTargetId ?? "") ?? journey.donateTarget;
  const popUp = <PopUpShareAddCharityJourney donateTargetName={campaign?.name ?? ""} number={number} />;
  if (await openDialog<boolean>(popUp).result) await share(journey);
}

/** The same for a stop that is there already, given with its place in the journey, from 0 on. */
export function shareCharityToFeed(journey: CharityJourneyModel, index: number): void {
  if (journey.shared) showToastWarningMessage(t("charity-journey.you-shared-to-feed"));
  else void offerToShare(journey, index + 1);
}
