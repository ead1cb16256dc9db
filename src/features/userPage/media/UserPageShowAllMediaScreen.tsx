import { useCallback, type ReactNode } from "react";
import noImagePicture from "../../../assets/images/empty/no_image.svg";
import type { Media } from "../../../core/records/media.ts";
import { useOwnViewModel, useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { openMediaView } from "../../feed/routes.ts";
import { MediaCell } from "../../media/cards/MediaCell.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { mediaDeletionsProvider } from "./MediaDeletions.ts";
import { UserMediaList } from "./UserMediaList.ts";

const COLUMNS = 4;

/** All photos and videos of somebody, who can delete their own. */
export default function UserPageShowAllMediaScreen({ userId }: { userId: string }): ReactNode {
  const list = useOwnViewModel(() => new UserMediaList(userId));
  const hidden = useViewState(useViewModel(mediaDeletionsProvider), (state) => state.hidden);
  const isOwner = useIsMe(userId);
  const isThere = useCallback(({ id }: Media) => !hidden.has(id), [hidden]);

  const look = (initialIndex: number) =>
    void openMediaView({
      medias: list.shown,
      total: list.shownTotal,
      initialIndex,
      canDelete: isOwner,
      beforeDelete: () => mediaDeletionsProvider.read().sendAll(),
      onDelete: async (media, takesPost) => {
        list.delete(media, takesPost);
        return true;
      },
      onLoadMore: () => list.loadMore(),
      cameBack: list.cameBack,
      watch: (tell) => list.store.subscribe(({ items = [] }) => tell(items)),
    });

  return (
    <>
      <MAppBar title={t("donate-details.image-video")} />
      <PagedListView
        list={list}
        filter={isThere}
        itemSize={98}
        columns={COLUMNS}
        empty={<NoDataWidget image={noImagePicture} text={t("donate-details.no-image")} />}
        lastWords={<div className="pb-safe" />}
      >
        {(media, index) => (
          <div className="grid pr-px pb-px">
            <MediaCell media={media} place={index + 1} total={list.shownTotal} onTap={() => look(index)} />
          </div>
        )}
      </PagedListView>
    </>
  );
}
