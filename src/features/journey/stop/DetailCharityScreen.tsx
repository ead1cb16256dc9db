import { useEffect, type ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar";
import IconEdit from "~icons/tabler/edit";
import IconPlace from "~icons/tabler/map-pin";
import { checkDaysBetweenTwoDates, formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { MissingContent } from "../../../widgets/pages/LoadedContent.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { useLeaveDeleted } from "../../../widgets/pages/useLeaveDeleted.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import { ExpandableText } from "../../../widgets/texts/ExpandableText.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { IconWithText } from "../cards/IconWithText.tsx";
import { journeys } from "../journeys.ts";
import type { CharityJourneyModel } from "../records.ts";
import { openAddCharityJourney } from "../routes.ts";
import { DetailCharityViewModel } from "./DetailCharityViewModel.ts";
import { followersText } from "./followersText.ts";

const MOST_FOLLOWERS = 7;

/** So many whole days after a stop was written down its owner can change it. */
const CHANGEABLE_DAYS = 3;

const canChange = ({ createdDate }: CharityJourneyModel): boolean =>
  createdDate != null &&
  Math.abs(checkDaysBetweenTwoDates(new Date(), formatServerDate(createdDate))) <= CHANGEABLE_DAYS;

function Followers({ stop }: { readonly stop: CharityJourneyModel }): ReactNode {
  const followers = stop.userFollowedJourney ?? [];
  if (followers.length === 0) return null;
  return (
    <div className="mt-6">
      <div className="flex gap-1 overflow-x-auto">
        {followers.slice(0, MOST_FOLLOWERS).map(({ id, profilePhoto }, index) => (
          <CircleUserAvatar key={id ?? index} photo={profilePhoto} size={32} />
        ))}
      </div>
      <p className="text-body mt-1 wrap-anywhere">{followersText(stop)}</p>
    </div>
  );
}

interface ContentProps {
  readonly stop: CharityJourneyModel;
  readonly number: number | undefined;
  /** Stands for what lists leave out, until the stop's own answer has told it. */
  readonly missing: ReactNode;
}

function Content({ stop, number, missing }: ContentProps): ReactNode {
  const { thumbnail, title, address, description } = stop;
  const day = stop.startDate ?? stop.createdDate;
  return (
    <div className="pb-safe">
      {missing && !thumbnail ? (
        <div className="h-65.5 bg-fill" />
      ) : (
        <TellingPicture photo={thumbnail} width={390} height={262} className="h-65.5 w-full" />
      )}
      <div className="px-4 pt-6 pb-6">
        {/* It keeps its line until the number is known. */}
        <p className="text-display-large min-h-[1lh] text-14">
          {number !== undefined && (
            <>
              {t("charity-journey.journey-number")}{" "}
              <span className="text-primary">{String(number).padStart(2, "0")}</span>
            </>
          )}
        </p>
        <h2 className="text-display-large mt-2 text-18 wrap-anywhere">{title}</h2>
        <div className="mt-2 space-y-2">
          {day && <IconWithText icon={<IconCalendar />} text={formatStringDateToString(formatServerDate(day))} />}
          {address && <IconWithText icon={<IconPlace />} text={address} />}
        </div>
        {missing ?? (
          <>
            <Followers stop={stop} />
            {description && (
              <section>
                <SectionHeading title={t("charity-journey.journey-detail")} />
                <ExpandableText
                  text={description}
                  collapsedMaxLines={5}
                  onTapLink={(link) => void handleTapLink(link)}
                />
              </section>
            )}
          </>
        )}
      </div>
    </div>
  );
}

interface Props {
  readonly journeyId: string;
  /** Its number among those of its campaign, where it is known. */
  readonly index?: number;
  /** Its campaign is known to be the user's own. */
  readonly isOwner?: boolean;
}

/** One stop of a campaign's journey: what happened there, and who follows it. */
export default function DetailCharityScreen({ journeyId, index, isOwner = false }: Props): ReactNode {
  const model = useOwnViewModel(() => new DetailCharityViewModel(journeyId, index));
  const { value, failure } = useViewState(model.stop, (state) => state);
  const number = useViewState(model.number, (state) => state.value);
  const stop = useRecord(journeys, value);
  const isMe = useIsMe(stop?.owner?.id) || isOwner;

  useEffect(() => void model.load(), [model]);

  useLeaveDeleted(value !== undefined && stop === undefined && failure === undefined);

  return (
    <ErrorScreenContainer failure={failure} hasContent={stop !== undefined} onReload={() => void model.load()}>
      <MAppBar
        title={t("charity-journey.detail-journey")}
        actions={
          stop &&
          isMe &&
          canChange(stop) && (
            <button
              type="button"
              aria-label={t("journey.edit-charity-journey")}
              onClick={() => void openAddCharityJourney({ journeyId })}
              className="px-4 py-2.5 text-ink"
            >
              <IconEdit className="size-5" />
            </button>
          )
        }
      />
      {stop ? (
        <RefreshArea onRefresh={() => model.load()} className="grow">
          <Content
            stop={stop}
            number={number}
            missing={
              journeys.isWhole(journeyId) ? undefined : (
                <div className="mt-10 flex">
                  <MissingContent failure={failure} onRetry={() => void model.load()} />
                </div>
              )
            }
          />
        </RefreshArea>
      ) : (
        <LoadingIndicator />
      )}
    </ErrorScreenContainer>
  );
}
