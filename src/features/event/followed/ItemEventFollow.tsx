import type { ReactNode } from "react";
import { formatAddress } from "../../../core/formats/addresses.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import { EventButton } from "../cards/EventButton.tsx";
import { EventTime } from "../cards/EventTime.tsx";
import { ShareEventButton } from "../cards/ShareEventButton.tsx";
import { events } from "../events.ts";
import type { EventModel } from "../records.ts";
import { openEventDetail } from "../routes.ts";

/** One of the events that the user has answered. */
export function ItemEventFollow({ sent }: { readonly sent: EventModel }): ReactNode {
  const event = useRecord(events, sent);
  if (!event) return null;
  const { id, name, photo, address } = event;
  const [followsTotal, nbParticipate] = [event.followsTotal ?? 0, event.nbParticipate ?? 0];
  const counts = [
    `${formatNumber(followsTotal)} ${t("event.people-care", followsTotal).toLowerCase()}`,
    `${formatNumber(nbParticipate)} ${t("event.person-will-participate", nbParticipate).toLowerCase()}`,
  ];
  return (
    <article className="relative mx-4 flex gap-3 border-b border-divider py-4">
      <TellingPicture photo={photo} width={112} height={112} className="size-28 shrink-0 overflow-hidden rounded-lg" />
      <div className="min-w-0 grow space-y-0.5">
        <button
          type="button"
          onClick={() => void openEventDetail({ eventId: id })}
          className="text-display-large block w-full truncate text-left text-14 after:absolute after:inset-0"
        >
          {name}
        </button>
        <EventTime event={event} />
        <p className="truncate text-12 text-grey">{formatAddress(address) || t("event.no-event-location")}</p>
        <p className="text-12 text-grey">{counts.join(" . ")}</p>
        <ButtonRow className="gap-x-2! pt-1 *:basis-[calc(50%-4px)]! *:justify-center *:gap-0.5 *:px-1">
          <ShareEventButton event={event} />
          <EventButton event={event} />
        </ButtonRow>
      </div>
    </article>
  );
}
