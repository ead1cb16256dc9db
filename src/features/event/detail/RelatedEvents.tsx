import { useMemo, type ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { getTimeString } from "../../../core/formats/readableDates.ts";
import { useRecords } from "../../../core/state/Records.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { CategoryChip } from "../cards/CategoryChip.tsx";
import { events } from "../events.ts";
import type { EventList } from "../lists/EventList.ts";
import type { EventModel } from "../records.ts";
import { openEventDetail } from "../routes.ts";
import { MOST_RELATED } from "./EventDetailViewModel.ts";

function Card({ event }: { readonly event: EventModel }): ReactNode {
  const { id, name, startTime, photo, category } = event;
  return (
    <button
      type="button"
      onClick={() => void openEventDetail({ eventId: id })}
      className="relative h-35 w-61 shrink-0 overflow-hidden rounded-xl bg-fill text-left"
    >
      <TellingPicture photo={photo} width={244} height={140} className="size-full" />
      <CategoryChip category={category} />
      <span className="absolute inset-x-0 bottom-0 bg-linear-to-t from-black/80 to-transparent px-3 pt-8 pb-2 text-white">
        <span className="block truncate text-12">{startTime && getTimeString(formatServerDate(startTime))}</span>
        <span className="block truncate text-14 font-semibold">{name}</span>
      </span>
    </button>
  );
}

interface Props {
  /** The event whose page this is. */
  readonly to: string;
  readonly list: EventList;
}

/** Further events of the same category, as far as there are any. */
export function RelatedEvents({ to, list }: Props): ReactNode {
  const items = useViewState(list, (state) => state.items);
  const related = useMemo(() => (items ?? []).filter(({ id }) => id !== to).slice(0, MOST_RELATED), [items, to]);
  const shown = useRecords(events, related);
  if (shown.length === 0) return null;
  return (
    <section>
      <SectionHeading title={t("event.event-relevant")} />
      <PushRow inSight={2} className="-mx-4 gap-2 px-4">
        {shown.map((event) => (
          <Card key={event.id} event={event} />
        ))}
      </PushRow>
    </section>
  );
}
