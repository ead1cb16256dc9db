import type { ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import { shortened } from "../../core/formats/shortened.ts";
import { useRoute } from "../../core/navigation/navigator.ts";
import type { UserSimple } from "../../core/records/users.ts";
import { atOnce } from "../../core/state/atOnce.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { accepted, isDone } from "../../widgets/dialogs/attempt.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { tellDone } from "../../widgets/dialogs/loading.tsx";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { CircleUserAvatar } from "../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../widgets/texts/Name.tsx";
import { UserClient } from "../profile/UserClient.ts";
import { openFoundAccount } from "./openFoundAccount.ts";
import { recentSearchesProvider } from "./recentSearches.ts";

const LONGEST_NAME = 25;

function RecentSearch({ user, onRemove }: { user: UserSimple; onRemove: () => void }): ReactNode {
  const { username, fullname, profilePhoto, verified } = user;
  return (
    <div role="group" aria-label={fullname} className="mx-4 flex items-center border-b border-divider py-3">
      <button
        type="button"
        onClick={() => openFoundAccount(user)}
        className="flex min-w-0 grow items-center gap-3 text-left"
      >
        <CircleUserAvatar photo={profilePhoto} size={44} ringWidth={1.5} />
        <span className="min-w-0">
          <Name verified={verified} className="text-display-medium text-13">
            {shortened(fullname, LONGEST_NAME)}
          </Name>
          <span className="text-headline-small block min-h-[1lh] truncate">
            {username && `@${shortened(username, LONGEST_NAME)}`}
          </span>
        </span>
      </button>
      <button
        type="button"
        aria-label={`${t("search.delete")}: ${fullname}`}
        onClick={onRemove}
        className="-mr-3 flex size-12 shrink-0 items-center justify-center text-grey"
      >
        <IconClose className="size-5" />
      </button>
    </div>
  );
}

/** All accounts that the user has found and opened, to remove one or all of them. */
export default function RecentSearchScreen(): ReactNode {
  const route = useRoute();
  const list = useViewModel(recentSearchesProvider);
  const hasSome = useViewState(list, ({ items = [] }) => items.length > 0);

  const remove = async ({ id }: UserSimple) => {
    const removed = atOnce(
      () => UserClient.removeSearchUser(id),
      (isRemoved) => (isRemoved ? list.remove(id) : list.bringBack((user) => user.id === id)),
    );
    await accepted(removed);
    const { items, ended } = list.state;
    if (items?.length === 0 && ended) route.close();
  };

  const removeAll = async () => {
    const isSure = await ask({
      newStyle: true,
      title: t("search.delete-all-search"),
      message: t("search.content-popup-delete-all-search"),
      okText: t("search.delete"),
      cancelText: t("block-account.cancel"),
    });
    if (!isSure || !(await isDone(UserClient.removeAllSearchUser))) return;
    tellDone(route, t("search.all-deleted"));
    list.clear();
    route.close();
  };

  return (
    <>
      <MAppBar
        title={t("search.recent-search")}
        actions={
          hasSome && (
            <button type="button" onClick={() => void removeAll()} className="text-title-small min-h-10 px-4 text-14">
              {t("search.delete-all")}
            </button>
          )
        }
      />
      <PagedListView
        list={list}
        itemSize={73}
        lastWords={<div className="h-4 pb-safe" />}
        empty={<NoDataWidget text={t("search.no-recent-searches")} />}
      >
        {(user) => <RecentSearch user={user} onRemove={() => void remove(user)} />}
      </PagedListView>
    </>
  );
}
