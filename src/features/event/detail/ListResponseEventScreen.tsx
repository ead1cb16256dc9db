import { useState, type ReactNode } from "react";
import noKeywordPicture from "../../../assets/images/empty/no_result_yet.svg";
import type { UserSimple } from "../../../core/records/users.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { SearchCover } from "../../../widgets/bars/SearchCover.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { usePaced } from "../../../widgets/bars/usePaced.ts";
import { useSearchMode } from "../../../widgets/bars/useSearchMode.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { useBlocked } from "../../profile/follows.ts";
import { openUserPage } from "../../userPage/routes.ts";
import type { EventAnswer } from "../enumerations.ts";
import { EventClient } from "../EventClient.ts";

function Person({ user: { id, fullname, username, profilePhoto, verified } }: { user: UserSimple }): ReactNode {
  const isBlocked = useBlocked(id);
  if (isBlocked) return null;
  return (
    <button
      type="button"
      onClick={() => void openUserPage({ userId: id })}
      className="mx-4 flex w-[calc(100%-2rem)] items-center gap-3 border-b border-divider py-3 text-left"
    >
      <CircleUserAvatar photo={profilePhoto} size={48} />
      <span className="min-w-0 grow">
        <Name verified={verified} className="text-display-small">
          {fullname}
        </Name>
        <span className="text-headline-small block min-h-[1lh] truncate">{username && `@${username}`}</span>
      </span>
    </button>
  );
}

interface PeopleProps {
  readonly eventId: string;
  readonly answer: EventAnswer;
  /** As it was typed. */
  readonly keyword?: string;
}

function People({ eventId, answer, keyword = "" }: PeopleProps): ReactNode {
  const list = useOwnViewModel(
    () => new PagedList<UserSimple, number>(EventClient.getFollowsEvent(eventId, keyword, answer)),
  );
  const { items, total = 0 } = useViewState(list, (state) => state);
  const head = items && items.length > 0 && (
    <div className="-mb-3 px-4">
      <SectionHeading title={t("event.list")} count={total || undefined} />
    </div>
  );
  return (
    <PagedListView
      list={list}
      itemSize={73}
      head={head}
      lastWords={<div className="pb-safe" />}
      empty={<NoDataWidget text={t("event.text-search-empty")} />}
    >
      {(user) => <Person user={user} />}
    </PagedListView>
  );
}

interface TabProps extends PeopleProps {
  readonly search: ReturnType<typeof useSearchMode>;
}

function Responses({ search: { isSearching, keyword = "" }, ...asked }: TabProps): ReactNode {
  const paced = usePaced(keyword);
  const found =
    keyword && paced ? (
      <People key={paced} {...asked} keyword={paced} />
    ) : (
      <NoDataWidget image={noKeywordPicture} text={t("event.text-search")} />
    );
  return (
    <SearchCover found={isSearching && found}>
      <People {...asked} />
    </SearchCover>
  );
}

/** Who follows an event and, on another tab, who takes part. Each tab has a search of its own. */
export default function ListResponseEventScreen({ eventId }: { readonly eventId: string }): ReactNode {
  const [tab, setTab] = useState(0);
  const followers = useSearchMode(tab === 0);
  const participants = useSearchMode(tab === 1);
  return (
    <>
      <MAppBar title={t("event.list-response-event")} enableSearch {...(tab === 0 ? followers : participants)} />
      <TabPages titles={[t("event.people-care"), t("event.participants")]} onTurn={setTab}>
        <Responses eventId={eventId} answer="FOLLOW" search={followers} />
        <Responses eventId={eventId} answer="WILL_PARTICIPATE" search={participants} />
      </TabPages>
    </>
  );
}
