import type { ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/ic_event_empty.svg";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { useSearchMode } from "../../../widgets/bars/useSearchMode.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { SearchedEvents } from "./SearchedEvents.tsx";

interface Props {
  readonly userId: string;
  /** Only those of one of their campaigns. */
  readonly donateTargetId?: string;
}

/** Somebody's events: those that aren't over yet, and on another tab those that are. */
export default function ListEventScreen(theirs: Props): ReactNode {
  const search = useSearchMode();
  const { keyword } = search;
  const none = (text: string) => <NoDataWidget image={emptyPicture} text={text} />;
  return (
    <>
      <MAppBar title={t("event.list-event")} enableSearch {...search} />
      <TabPages titles={[t("event.upcoming"), t("event.have-done")]}>
        <SearchedEvents
          search={{ ...theirs, status: 1 }}
          keyword={keyword}
          empty={none(t("event.upcoming-event-empty"))}
        />
        <SearchedEvents search={{ ...theirs, status: 2 }} keyword={keyword} empty={none(t("event.done-event-empty"))} />
      </TabPages>
    </>
  );
}
