import type { ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import IconComment from "~icons/tabler/message-circle";
import { navigator } from "../../../core/navigator.ts";
import { t } from "../../../core/texts.ts";
import { checkRequireLogin } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { openCommentScreen } from "../../comment/routes.ts";
import { CustomLikeButton } from "../../feed/cards/CustomLikeButton.tsx";
import { toggleLikeUnlike } from "../../feed/likes.ts";
import { showMoreButton, showPostMenu } from "../../feed/postMenu.ts";
import type { PostInfo } from "../../feed/records.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";

const CIRCLE = "grid size-10.5 place-items-center rounded-full bg-white/50 text-ink";

/** The comments rise over the video, which plays on. */
function showComments({ id }: PostInfo): void {
  const comments = (
    <Sheet name={t("post.comment")} className="h-[80dvh] rounded-t-2xl">
      {openCommentScreen.element({ id, type: "POST" })}
    </Sheet>
  );
  navigator.open(comments, { kind: "sheet" });
}

/** What a viewer can do with a video. */
export function ListRightAction({ post }: { post: PostInfo }): ReactNode {
  const viewerId = useUserLogged()?.id;
  const object = { kind: "post", record: post } as const;
  const like = (liked: boolean) => {
    if (!checkRequireLogin()) void toggleLikeUnlike(object, liked);
  };
  const openMenu = () => {
    if (!checkRequireLogin()) void showPostMenu(object, { hasMessages: false });
  };
  return (
    <div className="mr-4 mb-20 flex w-10.5 shrink-0 flex-col gap-4 text-[20px] *:pointer-events-auto">
      <div className={CIRCLE}>
        <CustomLikeButton liked={post.liked} onTap={like} size={20} />
      </div>
      <button type="button" aria-label={t("post.comment")} onClick={() => showComments(post)} className={CIRCLE}>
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
