import type { ReactNode } from "react";
import nothingFoundPicture from "../../../assets/images/empty/ic_search_event_empty.svg";
import noKeywordPicture from "../../../assets/images/empty/no_result_yet.svg";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SearchCover } from "../../../widgets/bars/SearchCover.tsx";
import { usePaced } from "../../../widgets/bars/usePaced.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { EventClient, type EventSearch } from "../EventClient.ts";
import { EventList } from "./EventList.ts";
import { ItemEvent } from "./ItemEvent.tsx";

/** What a list of events says when it holds none. */
export const nothingFound = (): ReactNode => (
  <NoDataWidget image={nothingFoundPicture} text={t("event.cannot-find-event")} />
);

interface RowsProps {
  readonly search: EventSearch;
  readonly empty: ReactNode;
}

function Events({ search, empty }: RowsProps): ReactNode {
  const list = useOwnViewModel(() => new EventList(EventClient.getEvent(search), search.donateTargetId));
  return (
    <PagedListView list={list} itemSize={320} lastWords={<div className="h-4 pb-safe" />} empty={empty}>
      {(event) => <ItemEvent sent={event} hasFooter={search.donateTargetId !== undefined} />}
    </PagedListView>
  );
}

interface Props extends RowsProps {
  /** As it stands in the page's search field. */
  readonly keyword: string | undefined;
}

/** Events as cards. What a search by name finds lies over them. */
export function SearchedEvents({ search, keyword = "", empty }: Props): ReactNode {
  const typed = keyword.trim();
  const paced = usePaced(typed);
  const found = paced ? (
    <Events key={paced} search={{ ...search, keyword: paced }} empty={nothingFound()} />
  ) : (
    <NoDataWidget image={noKeywordPicture} text={t("event.search-event-by-name")} />
  );
  return (
    <SearchCover found={typed && found}>
      <Events search={search} empty={empty} />
    </SearchCover>
  );
}
