import { toUserSimple } from "../../core/records/users.ts";
import { lastWish } from "../../core/state/lastWish.ts";
import { t } from "../../core/texts.ts";
import { accepted } from "../../widgets/dialogs/attempt.ts";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { showActionSheet } from "../../widgets/sheets/ActionSheet.tsx";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { whenGone } from "../things/gone.ts";
import { CharityJourneyClient } from "./CharityJourneyClient.ts";
import { journeys } from "./journeys.ts";
import type { CharityJourneyModel } from "./records.ts";

const wishToFollow = lastWish<boolean>({
  show: (id, followedJourney) =>
    journeys.change(id, ({ followedJourney: before, userFollowedJourney, nbFollowedJourney }) => {
      const me = userLogged();
      const others = (userFollowedJourney ?? []).filter((user) => user.id !== me?.id);
      return {
        followedJourney,
        userFollowedJourney: followedJourney && me ? [toUserSimple(me), ...others] : others,
        nbFollowedJourney: Math.max(0, (nbFollowedJourney ?? 0) + Number(followedJourney) - Number(before ?? false)),
      };
    }),
  send: (id, followed) => CharityJourneyClient[followed ? "follow" : "unfollow"](id),
  read: async (id) => (await CharityJourneyClient.detail(id)).followedJourney ?? false,
});

/** Follows a journey, or no longer. It shows at once, and goes back when the server refuses. */
async function followJourney(journey: CharityJourneyModel, followed: boolean): Promise<void> {
  journeys.keepUnknown([journey]);
  await accepted(
    wishToFollow(journey.id, followed, journeys.get(journey.id)?.followedJourney ?? false),
    whenGone({ kind: "journey", record: journey }),
    t("charity-journey.follow-event-error"),
  );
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
