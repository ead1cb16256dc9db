import { toUserSimple } from "../../core/records/users.ts";
import { t } from "../../core/texts.ts";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { showActionSheet } from "../../widgets/sheets/ActionSheet.tsx";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { changeThing } from "../things/changeThing.ts";
import { CharityJourneyClient } from "./CharityJourneyClient.ts";
import { journeys } from "./journeys.ts";
import type { CharityJourneyModel } from "./records.ts";

/** Follows a journey, or no longer. It shows once the server has done it. */
async function followJourney(journey: CharityJourneyModel, followedJourney: boolean): Promise<void> {
  const { id } = journey;
  const send = followedJourney ? CharityJourneyClient.follow : CharityJourneyClient.unfollow;
  const refused = () => showErrorMessage(t("charity-journey.follow-event-error"));
  if (!(await changeThing({ kind: "journey", record: journey }, () => send(id), refused))) return;
  journeys.keepUnknown([journey]);
  journeys.change(id, ({ userFollowedJourney, nbFollowedJourney }) => {
    const me = userLogged();
    const others = (userFollowedJourney ?? []).filter((user) => user.id !== me?.id);
    return {
      followedJourney,
      userFollowedJourney: followedJourney && me ? [toUserSimple(me), ...others] : others,
      nbFollowedJourney: Math.max(0, (nbFollowedJourney ?? 0) + (followedJourney ? 1 : -1)),
    };
  });
}

function askToUnfollow(journey: CharityJourneyModel): void {
  const unfollow = () => void followJourney(journey, false);
  showActionSheet({
    title: t("charity-journey.sure-to-unfollow"),
    actions: [{ label: t("charity-journey.unfollow"), run: unfollow, isDestructive: true }],
  });
}

/** The follow button of a journey, which asks before it unfollows. */
export function clickFollowJourney(journey: CharityJourneyModel): void {
  if (checkRequireLogin()) return;
  if (journey.followedJourney) askToUnfollow(journey);
  else void followJourney(journey, true);
}
