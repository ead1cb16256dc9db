import { useState, type ReactNode } from "react";
import type { UserSimple } from "../../../core/records/users.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { SearchField } from "../../../widgets/fields/SearchField.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { openUserPage } from "../routes.ts";
import { LikerList } from "./LikerList.ts";

const drawLiker = ({ id, fullname, username, profilePhoto, verified }: UserSimple) => (
  <div className="px-4">
    <button
      type="button"
      onClick={() => void openUserPage({ userId: id, backToMainMenu: true })}
      className="flex w-full items-center gap-3 border-b border-divider py-3.5 text-left active:bg-fill"
    >
      <CircleUserAvatar photo={profilePhoto} size={48} gap={0.5} plainRing />
      <span className="min-w-0 grow">
        <Name verified={verified} className="text-display-medium text-13">
          {fullname}
        </Name>
        <span className="text-headline-small block min-h-[1lh] truncate">{username && `@${username}`}</span>
      </span>
    </button>
  </div>
);

/** Who likes a post, to look through or to search. */
export default function ScreenListOfAccountsThatLikePosts({ postId }: { postId: string }): ReactNode {
  const list = useOwnViewModel(() => new LikerList(postId));
  const [keyword, setKeyword] = useState("");

  const search = async (text = "") => {
    setKeyword(text);
    await list.look(text);
    const { items, failure } = list.state;
    if (items && failure !== undefined) showFailure(failure, t("base.fail_to_load"));
  };
  return (
    <>
      <MAppBar title={t("base.see-likes")} />
      <div className="shrink-0 px-4 pb-2">
        <SearchField keyword={keyword} onChangeKeyword={(text) => void search(text)} />
      </div>
      <PagedListView
        list={list}
        itemSize={77}
        empty={keyword?.trim() ? <NothingFound /> : <NoDataWidget text={t("base.no-likes-yet")} />}
        lastWords={<div className="h-4 pb-safe" />}
      >
        {drawLiker}
      </PagedListView>
    </>
  );
}
