import type { ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { dateParts, weekdayText } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { CardButton } from "../../../widgets/buttons/CardButton.tsx";
import { AvatarStack } from "../../../widgets/pictures/AvatarStack.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { clickFollowJourney } from "../followJourney.ts";
import type { CharityJourneyModel } from "../records.ts";
import { openDetailCharity } from "../routes.ts";

/** The day of a stop: Thứ 3, 5 tháng 3, 2024 */
function dayText(startDate: string): string {
  const date = formatServerDate(startDate);
  return t("charity-journey.time-of-charity", weekdayText(date), ...dateParts(date));
}

function Followers({ journey }: { journey: CharityJourneyModel }): ReactNode {
  const { nbFollowedJourney, userFollowedJourney } = journey;
  if (!nbFollowedJourney) return <p className="grow text-12 text-grey">{t("charity-journey.no-one-followed")}</p>;
  return (
    <div className="flex min-w-0 grow items-center gap-2 text-12 text-grey">
      <AvatarStack photos={(userFollowedJourney ?? []).map((user) => user.profilePhoto)} total={nbFollowedJourney} />
      {t("charity-journey.number-of-people", nbFollowedJourney)} {t("charity-journey.follow").toLowerCase()}
    </div>
  );
}

/** A stop of a campaign's journey that somebody shared. */
export function CharityPost({ journey }: { journey: CharityJourneyModel }): ReactNode {
  const { thumbnail, title, followedJourney, owner } = journey;
  const day = journey.startDate ?? journey.createdDate;
  const isMe = useIsMe(owner?.id);
  return (
    <div className="relative bg-fill">
      <TellingPicture
        photo={thumbnail}
        width={390}
        height={200}
        className="h-50 w-full border-t border-divider bg-white"
      />
      <div className="pt-2 pr-2 pb-4 pl-4">
        {day && <p className="text-12 text-primary">{dayText(day)}</p>}
        <button
          type="button"
          onClick={() => void openDetailCharity({ journeyId: journey.id })}
          className="text-display-large block w-full truncate text-left after:absolute after:inset-0"
        >
          {title}
        </button>
        <div className="mt-3 flex min-h-8 items-center gap-2">
          <Followers journey={journey} />
          {!isMe && (
            <CardButton look={followedJourney ? "quiet" : "strong"} onTap={() => clickFollowJourney(journey)}>
              {t(followedJourney ? "charity-journey.followed" : "charity-journey.interested")}
            </CardButton>
          )}
        </div>
      </div>
    </div>
  );
}
