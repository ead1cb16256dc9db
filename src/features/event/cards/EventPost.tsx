import type { ReactNode } from "react";
import IconChevronDown from "~icons/tabler/chevron-down";
import IconFollow from "~icons/tabler/bell-plus";
import IconEdit from "~icons/tabler/pencil";
import type { EventStatus } from "../../../core/enumerations/feed.ts";
import { eventStage, getStatus } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { AvatarStack } from "../../../widgets/pictures/AvatarStack.tsx";
import { CardButton } from "../../../widgets/buttons/CardButton.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import type { CategorySituation } from "../../situation/records.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { clickFollowEvent } from "../eventAnswers.tsx";
import { clickEditEvent } from "../eventMenu.tsx";
import type { EventModel } from "../records.ts";
import { openEventDetail, openListResponseEvent } from "../routes.ts";

/** Text and ground of a category's chip. */
const CATEGORY_LOOKS: Partial<Record<string, string>> = {
  HUNGER_ERADICATION: "text-[#f7a500] bg-[#fff3d9]",
  EDUCATION: "text-[#a80a1d] bg-[#f6e6e8]",
  POVERTY_ERADICATION: "text-[#ff2443] bg-[#ffe9ec]",
  CLIMATE_AND_DISASTERS: "text-[#3b7f44] bg-[#ebf2ec]",
};

function CategoryChip({ category }: { category: CategorySituation | null | undefined }): ReactNode {
  if (!category?.name) return null;
  const look = CATEGORY_LOOKS[category.filterCode ?? ""] ?? "text-[#076786] bg-[#e6f0f3]";
  return <span className={`absolute top-3 left-3 rounded-full px-3 py-1 text-12 ${look}`}>{category.name}</span>;
}

function Followers({ event: { id, follows, followsTotal } }: { event: EventModel }): ReactNode {
  if (followsTotal < 1) return <p className="grow text-12 text-grey">{t("event.no-one-followed")}</p>;
  return (
    <button
      type="button"
      onClick={() => void openListResponseEvent({ eventId: id })}
      className="relative flex min-h-10 min-w-0 grow items-center gap-2 text-left text-12 text-grey"
    >
      <AvatarStack photos={follows.map(({ user }) => user.profilePhoto)} total={followsTotal} />
      {t("event.number-of-people", followsTotal)} {t("event.follow")}
    </button>
  );
}

/** Answers an event, or changes the answer. */
function FollowButton({ event }: { event: EventModel }): ReactNode {
  const hasAnswered = event.status === "FOLLOW" || event.status === "WILL_PARTICIPATE";
  const label = !event.status
    ? "event.follow-upcase"
    : event.status === "FOLLOW"
      ? "event.followed"
      : "event.will-participate-upcase";
  return (
    <CardButton look={hasAnswered ? "soft" : "strong"} onTap={() => void clickFollowEvent(event)}>
      {!hasAnswered && <IconFollow className="size-4" />}
      {t(label)}
      {hasAnswered && <IconChevronDown className="size-4" />}
    </CardButton>
  );
}

interface Props {
  readonly event: EventModel;
  readonly isRounded?: boolean;
  /** The list of events that shows it. */
  readonly status?: EventStatus;
}

/** An event: when it is, who follows it, and the reader's answer. */
export function EventPost({ event, isRounded = false, status }: Props): ReactNode {
  const viewerId = useUserLogged()?.id;
  const isOwner = viewerId !== undefined && event.owner?.id === viewerId;
  const stage = eventStage(event);
  return (
    <div className={`relative bg-fill ${isRounded ? "overflow-hidden rounded-2xl" : ""}`}>
      <TellingPicture photo={event.photo} width={390} height={200} className="h-50 w-full" />
      <CategoryChip category={event.category} />
      <div className="px-4 pt-3 pb-2">
        <p className={`text-12 ${stage === "ongoing" ? "text-primary" : "text-[#525252]"}`}>{getStatus(event)}</p>
        <button
          type="button"
          onClick={() => void openEventDetail({ eventId: event.id, status })}
          className="text-display-large block w-full truncate text-left after:absolute after:inset-0"
        >
          “{event.name}”
        </button>
        <div className="mt-1 flex min-h-10 items-center gap-2">
          <Followers event={event} />
          {!isOwner && stage !== "ended" && <FollowButton event={event} />}
          {isOwner && stage === "upcoming" && (
            <CardButton look="tag" onTap={() => clickEditEvent(event)}>
              <IconEdit className="size-4" />
              {t("base.edit")}
            </CardButton>
          )}
        </div>
      </div>
    </div>
  );
}
