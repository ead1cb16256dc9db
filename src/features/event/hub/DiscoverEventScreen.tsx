import type { ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar-check";
import IconCreate from "~icons/tabler/calendar-plus";
import emptyPicture from "../../../assets/images/empty/ic_event_empty.svg";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { useSearchMode } from "../../../widgets/bars/useSearchMode.ts";
import { PrimaryIconButton } from "../../../widgets/buttons/PrimaryIconButton.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { SearchedEvents } from "../lists/SearchedEvents.tsx";
import { openCreateEvent, openListEventFollowed } from "../routes.ts";
import { NearMeEvents } from "./NearMeEvents.tsx";

/** Where events are found. A tab starts afresh each time that it is shown. */
export default function DiscoverEventScreen(): ReactNode {
  const search = useSearchMode();
  const me = useUserLogged();
  const { keyword } = search;
  const none = (text: string) => <NoDataWidget image={emptyPicture} text={text} />;
  const actions = (
    <div className="flex gap-5">
      {me?.verified && me.enableDonate && (
        <PrimaryIconButton icon={IconCreate} label={t("post.create-new-event")} onTap={() => void openCreateEvent()} />
      )}
      <PrimaryIconButton
        icon={IconCalendar}
        label={t("event.followed-event")}
        onTap={() => void openListEventFollowed()}
      />
    </div>
  );
  return (
    <>
      <MAppBar title={t("event.discover-event")} actions={actions} enableSearch {...search} />
      <TabPages
        titles={[
          t("event.event-highlight"),
          t("event.event-near-me"),
          t("event.event-follower"),
          t("event.event-ended"),
        ]}
        keepsPages={false}
        hasPills
      >
        <SearchedEvents search={{ status: 1 }} keyword={keyword} empty={none(t("event.highlight-event-empty"))} />
        <NearMeEvents keyword={keyword} />
        <SearchedEvents search={{ status: 3 }} keyword={keyword} empty={none(t("event.followed-event-empty"))} />
        <SearchedEvents search={{ status: 2 }} keyword={keyword} empty={none(t("event.done-event-empty"))} />
      </TabPages>
    </>
  );
}
