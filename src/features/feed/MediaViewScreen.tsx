import { useEffect, useRef, type ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import IconVerified from "~icons/tabler/rosette-discount-check-filled";
import { formatServerDate } from "../../core/dates.ts";
import { useRoute } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { format } from "../../core/timeago.ts";
import { useOwnViewModel, useViewState } from "../../core/ViewModel.ts";
import { setStatusBarOver } from "../../platform/statusBar.ts";
import { showActionSheet } from "../../widgets/ActionSheet.tsx";
import { attempt } from "../../widgets/attempt.ts";
import { CloseButton } from "../../widgets/CloseButton.tsx";
import { showGeneralDialog } from "../../widgets/dialogs.tsx";
import { ExpandableText } from "../../widgets/ExpandableText.tsx";
import { MAppBar } from "../../widgets/MAppBar.tsx";
import { PhotoPager } from "../../widgets/PhotoPager.tsx";
import { handleTapLink } from "../../widgets/support.ts";
import { MediaClient, type PhotoInfo } from "../media/MediaClient.ts";
import { savePhotoToGalery, sharePhoto } from "../media/mediaUtils.ts";
import { undoDeleteMedia } from "../media/undoDeleteMedia.ts";
import { MediaViewModel, type MediaView } from "./MediaViewModel.ts";
import type { PostInfo } from "./records.ts";

/** Whose photo it is, since when, and what they say about it. */
function Caption({ post, caption }: { post: PostInfo; caption: string | null | undefined }): ReactNode {
  return (
    <div className="max-h-1/2 overflow-y-auto overscroll-contain bg-black/50 px-4 pt-3 pb-safe text-white">
      <p className="text-14 font-semibold">
        {post.owner.fullname} <IconVerified className="mb-0.5 inline size-3 text-primary" />
      </p>
      <p className="text-12 text-white/80">{format(formatServerDate(post.createdTime))}</p>
      {caption && (
        <ExpandableText
          key={caption}
          text={caption}
          collapsedMaxLines={3}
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

/** Photos over the whole screen, to look at, save and share. */
export default function MediaViewScreen(props: MediaView): ReactNode {
  const { post, canDelete = false } = props;
  const route = useRoute();
  const model = useOwnViewModel(() => new MediaViewModel(props));
  const { medias, currentIndex, total = medias.length } = useViewState(model, (state) => state);
  useEffect(() => undoDeleteMedia.sub(model.putBack), [model]);
  useEffect(() => {
    void setStatusBarOver("dark");
    return () => void setStatusBarOver("light");
  }, []);

  const ground = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLDivElement>(null);
  const showThrough = (share: number, isHeld: boolean) => {
    const transition = isHeld ? "none" : "opacity 200ms";
    Object.assign(ground.current!.style, { transition, opacity: 1 - share });
    Object.assign(frame.current!.style, { transition, opacity: 1 - Math.min(1, share * 4) });
  };

  const confirmDelete = async () => {
    const media = model.current;
    const info = media && (await attempt(() => MediaClient.checkInfo(media.id)));
    if (!info) return;
    showGeneralDialog({
      newStyle: true,
      ...deleteTexts(info),
      okText: t("base.delete-photo2"),
      onOk: async (close) => {
        close();
        if (await model.deletePhoto()) route.close();
      },
      cancelText: t("base.cancel"),
    });
  };
  const withUrl = (act: (url: string) => unknown) => () => {
    const url = model.current?.urls?.large?.url;
    if (url) void act(url);
  };
  const openMenu = () =>
    showActionSheet({
      actions: [
        { label: t("base.save-photo"), run: withUrl(savePhotoToGalery) },
        { label: t("base.share-photo"), run: withUrl(sharePhoto) },
        ...(canDelete
          ? [{ label: t("base.delete-photo2"), run: () => void confirmDelete(), isDestructive: true }]
          : []),
      ],
      closeText: t("base.close"),
    });

  return (
    <>
      <div ref={ground} className="absolute inset-0 bg-black" />
      <PhotoPager
        photos={medias}
        index={currentIndex}
        onTurn={model.turnTo}
        onPull={showThrough}
        onLeave={() => route.close()}
      />
      <div
        ref={frame}
        className="pointer-events-none relative flex grow flex-col justify-between *:pointer-events-auto"
      >
        <MAppBar
          backgroundColor="bg-black/50"
          centerTitle
          backButton={
            <div className="text-white">
              <CloseButton />
            </div>
          }
          titleWidget={
            medias.length > 1 && (
              <p className="text-14 text-white">
                {currentIndex + 1}/{total}
              </p>
            )
          }
          actions={
            <button type="button" aria-label={t("post.more")} onClick={openMenu} className="thumb mx-4 text-white">
              <IconMore className="size-5" />
            </button>
          }
        />
        {post && <Caption post={post} caption={medias[currentIndex]?.caption} />}
      </div>
    </>
  );
}
