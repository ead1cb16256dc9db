import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { AvatarStack } from "../../../widgets/pictures/AvatarStack.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import type { EventModel } from "../records.ts";
import { openEventDetail, openListResponseEvent } from "../routes.ts";
import { CategoryChip } from "./CategoryChip.tsx";
import { EventButton } from "./EventButton.tsx";
import { EventTime } from "./EventTime.tsx";

function Followers({ event: { id, follows, followsTotal } }: { event: EventModel }): ReactNode {
  if (!followsTotal) return <p className="grow text-12 text-grey">{t("event.no-one-followed")}</p>;
  return (
    <button
      type="button"
      onClick={() => void openListResponseEvent({ eventId: id })}
      className="relative flex min-h-10 min-w-0 grow flex-wrap items-center gap-x-2 text-left text-12 text-grey"
    >
      <AvatarStack photos={(follows ?? []).map(({ user }) => user.profilePhoto)} total={followsTotal} />
      <span className="whitespace-nowrap">
        {t("event.number-of-people", followsTotal)} {t("event.follow")}
      </span>
    </button>
  );
}

interface Props {
  readonly event: EventModel;
  readonly isRounded?: boolean;
}

/** An event: when it is, who follows it, and the reader's answer. */
export function EventPost({ event, isRounded = false }: Props): ReactNode {
  return (
    <div className={`relative bg-fill ${isRounded ? "overflow-hidden rounded-2xl" : ""}`}>
      <TellingPicture photo={event.photo} width={390} height={200} className="h-50 w-full" />
      <CategoryChip category={event.category} />
      <div className="px-4 pt-3 pb-2">
        <EventTime event={event} />
        <button
          type="button"
          onClick={() => void openEventDetail({ eventId: event.id })}
          className="text-display-large block w-full truncate text-left after:absolute after:inset-0"
        >
          “{event.name}”
        </button>
        <div className="mt-1 flex min-h-10 items-center gap-2">
          <Followers event={event} />
          <EventButton event={event} />
        </div>
      </div>
    </div>
  );
}
