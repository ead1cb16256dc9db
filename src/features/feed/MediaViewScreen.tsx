import { useEffect, type ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import type { Media } from "../../core/records/media.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { ButtonPlayVideo } from "../../widgets/buttons/ButtonPlayVideo.tsx";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { handleTapLink } from "../../widgets/handleTapLink.ts";
import { ExpandableText } from "../../widgets/texts/ExpandableText.tsx";
import { Name } from "../../widgets/texts/Name.tsx";
import { TimeAgo } from "../../widgets/texts/TimeAgo.tsx";
import { MediaClient, type PhotoInfo } from "../media/MediaClient.ts";
import { PhotoViewer } from "../media/PhotoViewer.tsx";
import { openPlayVideo } from "../video/routes.ts";
import { MediaViewModel, type MediaView } from "./MediaViewModel.ts";
import type { PostInfo } from "./records.ts";

/** Whose photo it is, since when, and what they say about it. */
function Caption({ post, caption }: { post: PostInfo; caption: string | null | undefined }): ReactNode {
  return (
    <div className="max-h-1/2 overflow-y-auto overscroll-contain bg-black/60 px-4 pt-3 pb-safe text-white">
      <p className="text-14 font-semibold">
        <Name verified={post.owner.verified} markColor="text-primary">
          {post.owner.fullname}
        </Name>
      </p>
      <p className="text-12 text-white/80">
        <TimeAgo time={post.createdTime} />
      </p>
      {caption && (
        <ExpandableText
          key={caption}
          text={caption}
          collapsedMaxLines={3}
          toggleColor="text-white/80"
          style="text-body mt-1 text-white"
          linkTextStyle="underline"
          onTapLink={(address) => void handleTapLink(address)}
        />
      )}
      <div className="h-3" />
    </div>
  );
}

function deleteTexts({ currentProfile, currentBanner, lastPhoto, banner, profile }: PhotoInfo) {
  const withPost = t("post.delete-post-and-photo-confirm-title");
  if (currentProfile) return { title: withPost, message: t("base.content-popup-delete-image-avatar") };
  if (currentBanner) return { title: withPost, message: t("base.content-popup-delete-image-banner") };
  return lastPhoto || banner || profile
    ? { title: withPost, message: t("post.delete-post-and-photo-confirm-content") }
    : { title: t("post.delete-photo-confirm-title"), message: t("post.delete-photo-confirm-content") };
}

/** The photos of a post or of another list, with what their owner says about each. */
export default function MediaViewScreen(props: MediaView): ReactNode {
  const { post, canDelete = false, cameBack, beforeDelete, watch } = props;
  const route = useRoute();
  const model = useOwnViewModel(() => new MediaViewModel(props));
  const { medias, currentIndex, total = medias.length } = useViewState(model, (state) => state);
  useEffect(() => {
    void model.checkLoadMore();
    return cameBack?.sub(model.putBack);
  }, [model, cameBack]);
  useEffect(() => watch?.(model.learnThere), [model, watch]);
  const isEmpty = medias.length === 0;
  useEffect(() => {
    if (isEmpty) route.close();
  }, [isEmpty, route]);

  const current = medias[currentIndex];
  /** Of the photo that the menu was opened for: another one may have taken its place beneath. */
  const confirmDelete = async (media: Media) => {
    const readInfo = async () => {
      await beforeDelete?.();
      return MediaClient.checkInfo(media.id);
    };
    const info = model.shows(media) && (await attempt(() => unlessLeft(readInfo())));
    if (!info) return;
    showGeneralDialog({
      newStyle: true,
      ...deleteTexts(info),
      okText: t("base.delete-photo2"),
      onOk: async (close) => {
        close();
        if (await model.deletePhoto(media, info)) route.close();
      },
      cancelText: t("base.cancel"),
    });
  };
  const remove = current && {
    label: t("base.delete-photo2"),
    run: () => void confirmDelete(current),
    isDestructive: true,
  };

  const video = current?.type === "VIDEO" && current.video;
  return (
    <PhotoViewer
      photos={medias}
      index={currentIndex}
      onTurn={model.turnTo}
      title={medias.length > 1 ? `${currentIndex + 1}/${total}` : undefined}
      actions={canDelete && remove ? [remove] : []}
      button={video && <ButtonPlayVideo onTap={() => void openPlayVideo({ videoLink: video })} />}
    >
      {post && <Caption post={post} caption={current?.caption} />}
    </PhotoViewer>
  );
}
