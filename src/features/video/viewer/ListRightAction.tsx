import type { ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import IconComment from "~icons/tabler/message-circle";
import { t } from "../../../core/texts.ts";
import { checkRequireLogin } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { showCommentSheet } from "../../comment/showCommentSheet.tsx";
import { CustomLikeButton } from "../../feed/cards/CustomLikeButton.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { toggleLikeUnlike } from "../../things/likes.ts";
import { showMoreButton, showPostMenu } from "../../things/menu/postMenu.ts";

const CIRCLE = "grid size-10.5 place-items-center rounded-full bg-white/50 text-ink";

/** What a viewer can do with a video. */
export function ListRightAction({ post }: { post: PostInfo }): ReactNode {
  const viewerId = useUserLogged()?.id;
  const object = { kind: "post", record: post } as const;
  const like = (liked: boolean) => {
    if (!checkRequireLogin()) void toggleLikeUnlike(object, liked);
  };
  const openMenu = () => {
    // Who blocks the owner after a report goes on watching.
    if (!checkRequireLogin()) void showPostMenu(object, { hasMessages: false });
  };
  return (
    <div className="mr-4 mb-20 flex w-10.5 shrink-0 flex-col gap-4 text-[20px] *:pointer-events-auto">
      <div className={CIRCLE}>
        <CustomLikeButton liked={post.liked ?? false} onTap={like} size={20} bursts={false} />
      </div>
      {/* The comments rise over the video, which plays on. */}
      <button
        type="button"
        aria-label={t("post.comment")}
        onClick={() => showCommentSheet({ type: "POST", id: post.id })}
        className={CIRCLE}
      >
        <IconComment />
      </button>
      {showMoreButton(object, viewerId) && (
        <button type="button" aria-label={t("post.more")} onClick={openMenu} className={CIRCLE}>
          <IconMore />
        </button>
      )}
    </div>
  );
}
