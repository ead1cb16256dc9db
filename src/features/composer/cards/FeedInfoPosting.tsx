import { useState, type ReactNode } from "react";
import IconCancel from "~icons/tabler/circle-minus";
import IconMore from "~icons/tabler/dots";
import { formatDate } from "../../../core/formats/dates.ts";
import { toUserSimple, type UserProfile } from "../../../core/records/users.ts";
import { useViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { PostFooter } from "../../feed/cards/PostFooter.tsx";
import { PostHeader } from "../../feed/cards/PostHeader.tsx";
import { PostText } from "../../feed/cards/PostText.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { postVideoPostViewModelProvider, type CreateVideoPostModel } from "../video/PostVideoPostViewModel.ts";

/** The post as it will look. */
function postOf(upload: CreateVideoPostModel, userProfile: UserProfile): PostInfo {
  return {
    id: "",
    createdTime: formatDate(new Date(), "yyyy-MM-ddTHH:mm:ss"),
    owner: toUserSimple(userProfile),
    type: "MEDIA",
    subType: "VIDEO",
    permalink: "",
    medias: [{ id: "", type: "VIDEO" }],
    nbLike: 0,
    donateTarget: upload.donateTarget,
    bankAccountTransaction: upload.bankAccountTransaction,
  };
}

/** How much of it has reached the server. Once all has, the server still has to make the post of it. */
function Progress({ of }: { of: CreateVideoPostModel }): ReactNode {
  const value = of.progress === 1 ? undefined : of.progress;
  return (
    <div
      role="progressbar"
      aria-label={t("post.uploading")}
      aria-valuenow={value === undefined ? undefined : Math.round(value * 100)}
      className="h-1 grow overflow-hidden rounded-full bg-primary-light"
    >
      <div
        className={`h-full origin-left rounded-full bg-primary transition-transform ${value === undefined ? "motion-safe:animate-pulse" : ""}`}
        style={{ transform: value === undefined ? undefined : `scaleX(${value})` }}
      />
    </div>
  );
}

interface Props {
  readonly upload: CreateVideoPostModel;
  readonly userProfile: UserProfile;
}

/** A video post on its way to the server. All that one can do with it yet is to give it up. */
export function FeedInfoPosting({ upload, userProfile }: Props): ReactNode {
  const uploads = useViewModel(postVideoPostViewModelProvider);
  const [cancelMenuOpen, setCancelMenuOpen] = useState(false);
  const object = { kind: "post", record: postOf(upload, userProfile) } as const;
  return (
    <article aria-busy className="relative pt-12">
      <div inert>
        <div className="flex px-4 pb-3">
          <PostHeader object={object} />
        </div>
        <PostText text={upload.content} />
        <div className="relative mt-2 h-[calc(262/812*100lvh)] bg-fill">
          <Picture photo={upload.thumbnail} width={390} height={272} className="size-full" />
          <ButtonPlayVideo />
        </div>
        <PostFooter object={object} detailMode />
      </div>
      <div className="absolute inset-0 bg-fill/30" />
      <div className="absolute inset-x-4 top-0 flex h-12 items-center gap-6">
        <Progress of={upload} />
        <button
          type="button"
          aria-label={t("post.more")}
          onClick={() => setCancelMenuOpen(true)}
          className="thumb text-[20px]"
        >
          <IconMore />
        </button>
      </div>
      {cancelMenuOpen && (
        <div className="absolute inset-x-4 top-2 flex h-14 items-center rounded-lg bg-white shadow-md">
          <button
            type="button"
            onClick={() => uploads.cancelPost(upload)}
            className="text-display-large grow self-stretch pl-4 text-left"
          >
            {t("post.cancel-post-video")}
          </button>
          <button
            type="button"
            aria-label={t("base.close")}
            onClick={() => setCancelMenuOpen(false)}
            className="self-stretch px-4 text-[20px] text-error"
          >
            <IconCancel />
          </button>
        </div>
      )}
    </article>
  );
}
