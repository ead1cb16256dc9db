import type { ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import IconComment from "~icons/tabler/message-circle";
import IconShare from "~icons/tabler/share-3";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { checkRequireLogin } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { showMenuShare } from "../../../widgets/sheets/showMenuShare.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import type { FeedObject, PostedObject } from "../../things/feedObjects.ts";
import { toggleLikeUnlike } from "../../things/likes.ts";
import { showMoreButton, showPostMenu, type PostMenuHost } from "../../things/menu/postMenu.ts";
import { openComments } from "../../things/openComments.ts";
import { openListOfAccountsThatLikePosts } from "../../userPage/routes.ts";
import { isVideoPost } from "../records.ts";
import { CustomLikeButton } from "./CustomLikeButton.tsx";

/** How something is passed on; videos, events and milestones aren't, nor what has no address. */
function sharingOf({ kind, record }: PostedObject): [url: string, description: string] | undefined {
  if ((kind !== "donateTarget" && kind !== "post") || !record.permalink) return undefined;
  if (kind === "donateTarget")
    return [record.permalink, t("donation.share-donate-target-feed-message", record.owner.fullname)];
  return isVideoPost(record) ? undefined : [record.permalink, record.owner.fullname];
}

/** How many people like something. Who likes a post can be looked up. */
function LikeCount({ kind, record }: PostedObject): ReactNode {
  if (kind === "donateTarget" || !record.nbLike) return null;
  const text = `${formatNumber(record.nbLike)} ${t("comment.like", record.nbLike)}`;
  if (kind !== "post") return <p className="text-display-large px-4 pb-2 text-13">{text}</p>;
  const open = () => void openListOfAccountsThatLikePosts({ postId: record.id });
  return (
    <button type="button" onClick={open} className="text-display-large -mt-2.5 px-4 py-2.5 text-13">
      {text}
    </button>
  );
}

interface Props extends PostMenuHost {
  readonly object: FeedObject;
}

/** What a reader can do with something that was posted. A shared journey offers nothing. */
export function PostFooter({ object, ...host }: Props): ReactNode {
  const viewerId = useUserLogged()?.id;
  if (object.kind === "journey") return null;

  const sharing = sharingOf(object);
  const like = (liked: boolean) => {
    if (!checkRequireLogin()) void toggleLikeUnlike(object, liked);
  };
  const openMenu = () => {
    if (!checkRequireLogin()) void showPostMenu(object, host);
  };
  return (
    <>
      <div className="flex items-center px-4 py-3 text-[20px] text-ink">
        <CustomLikeButton liked={object.record.liked ?? false} onTap={like} size={21} />
        <button
          type="button"
          aria-label={t("post.comment")}
          onClick={() => openComments(object)}
          className="thumb ml-6"
        >
          <IconComment />
        </button>
        {sharing && (
          <button
            type="button"
            aria-label={t("post-share-menu.title")}
            onClick={() => void showMenuShare(...sharing)}
            className="thumb ml-4"
          >
            <IconShare />
          </button>
        )}
        {showMoreButton(object, viewerId) && (
          <button type="button" aria-label={t("post.more")} onClick={openMenu} className="thumb ml-auto">
            <IconMore />
          </button>
        )}
      </div>
      {host.detailMode && <LikeCount {...object} />}
    </>
  );
}
