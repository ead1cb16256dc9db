import { useState, type ReactNode } from "react";
import IconFilter from "~icons/tabler/filter";
import IconClose from "~icons/tabler/x";
import emptyPicture from "../../../assets/images/empty/ic_event_empty.svg";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { SearchCover } from "../../../widgets/bars/SearchCover.tsx";
import { usePaced } from "../../../widgets/bars/usePaced.ts";
import { useSearchMode } from "../../../widgets/bars/useSearchMode.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { EventClient } from "../EventClient.ts";
import { EventList } from "../lists/EventList.ts";
import { nothingFound } from "../lists/SearchedEvents.tsx";
import { openFilterEvent } from "../routes.ts";
import { filterQuery, filterTitle, type FollowedFilters } from "./followedFilter.ts";
import { ItemEventFollow } from "./ItemEventFollow.tsx";

interface EventsProps {
  readonly filters: FollowedFilters;
  readonly keyword?: string;
}

function FollowedEvents({ filters, keyword }: EventsProps): ReactNode {
  const list = useOwnViewModel(
    () => new EventList(EventClient.getFollowedEvent({ ...filterQuery(filters), ...(keyword && { keyword }) })),
  );
  const isNarrowed = keyword !== undefined || filters.length > 0;
  const none = isNarrowed ? (
    nothingFound()
  ) : (
    <NoDataWidget image={emptyPicture} text={t("event.followed-event-empty")} />
  );
  return (
    <PagedListView list={list} itemSize={144} lastWords={<div className="pb-safe" />} empty={none}>
      {(event) => <ItemEventFollow sent={event} />}
    </PagedListView>
  );
}

interface ChipsProps {
  readonly filters: FollowedFilters;
  readonly onChange: (filters: FollowedFilters) => void;
}

function FilterChips({ filters, onChange }: ChipsProps): ReactNode {
  if (filters.length === 0) return null;
  return (
    <ul className="flex shrink-0 flex-wrap gap-2.5 px-4 py-2">
      {filters.map((filter) => (
        <li key={filter} className="flex items-center rounded-lg bg-peach pl-3 text-14 font-medium text-primary">
          {filterTitle(filter)}
          <button
            type="button"
            aria-label={t("event.remove-filter", filterTitle(filter))}
            onClick={() => onChange(filters.filter((each) => each !== filter))}
            className="flex size-10 items-center justify-center"
          >
            <IconClose className="size-4" />
          </button>
        </li>
      ))}
    </ul>
  );
}

/** The events that the user has answered. */
export default function ListEventFollowedScreen(): ReactNode {
  const search = useSearchMode();
  const [filters, setFilters] = useState<FollowedFilters>([]);
  const typed = search.keyword?.trim() ?? "";
  const keyword = usePaced(typed);

  const changeFilter = async () => {
    const chosen = await openFilterEvent<FollowedFilters>({ preselected: filters });
    // Who unticks everything keeps what was chosen before: chips are taken away one by one.
    if (chosen && chosen.length > 0) setFilters(chosen);
  };

  const key = filters.join(" ");
  const filterButton = (
    <button
      type="button"
      aria-label={t("event.filter-event")}
      onClick={() => void changeFilter()}
      className={`thumb ${filters.length > 0 ? "text-primary" : "text-ink"}`}
    >
      <IconFilter className="size-5" />
    </button>
  );
  return (
    <>
      <MAppBar title={t("event.followed-event")} actions={filterButton} enableSearch {...search} />
      <FilterChips filters={filters} onChange={setFilters} />
      <SearchCover
        found={typed && keyword && <FollowedEvents key={`${key} ${keyword}`} filters={filters} keyword={keyword} />}
      >
        <FollowedEvents key={key} filters={filters} />
      </SearchCover>
    </>
  );
}
