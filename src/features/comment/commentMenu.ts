import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { attempt, isDone } from "../../widgets/dialogs/attempt.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { tellDone, unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { showActionSheet } from "../../widgets/sheets/ActionSheet.tsx";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { tellComplaintFailed } from "../things/menu/complaints.ts";
import { offerToBlock, showMenuReportPostComment } from "../things/menu/reportMenus.tsx";
import { CommentClient } from "./CommentClient.ts";
import type { CommentComposer } from "./CommentComposer.ts";
import type { CommentThread } from "./CommentThread.ts";
import type { Comment } from "./records.ts";

interface Host {
  readonly thread: CommentThread;
  readonly composer: CommentComposer;
  /** Brings the keyboard up. */
  readonly onWrite: () => void;
}

async function remove(thread: CommentThread, composer: CommentComposer, comment: Comment, parent?: Comment) {
  const { id } = comment;
  await CommentClient.deleteCommentPost(id);
  await thread.remove(comment, parent);
  composer.leave((each) => each.id === id || each.parentId === id);
}

async function deleteComment({ thread, composer }: Host, comment: Comment, parent?: Comment): Promise<void> {
  const isSure = await ask({
    title: t("comment-post.sure-delete-comment-title"),
    message: t("comment-post.sure-delete-comment"),
    cancelText: t("user-settings.delete-btn-cancel"),
    okText: t("user-settings.delete-btn-confirm"),
  });
  if (!isSure) return;
  const { topPage } = navigator;
  if (await isDone([remove, thread, composer, comment, parent], thread.whenGone(comment)))
    tellDone(topPage, t("comment.deleted"));
}

async function reportComment({ thread }: Host, comment: Comment): Promise<void> {
  const report = await showMenuReportPostComment();
  if (!report) return;
  const { reasonCode } = report;
  const { id, createdUser } = comment;
  const send = [CommentClient.reportCommentPost, id, reasonCode, reasonCode] as const;
  if (!(await isDone(send, thread.whenGone(comment), tellComplaintFailed))) return;
  offerToBlock(createdUser);
}

/** What the signed-in user can do with a comment or reply: with their own, or with somebody else's. */
export function showCommentMenu(host: Host, comment: Comment, parent?: Comment): void {
  const { thread, composer, onWrite } = host;
  const edit = async () => {
    const read = () => unlessLeft(thread.readNow(comment));
    const newest = await attempt(read, thread.whenGone(comment), t("base.fail_to_load"));
    if (!newest) return;
    composer.edit(newest);
    setTimeout(onWrite); // what closes gives the focus back first
  };
  const isOwn = userLogged()?.id === comment.createdUser.id;
  showActionSheet({
    actions: isOwn
      ? [
          { label: t("comment-post.edit-comment"), run: () => void edit() },
          {
            label: t("comment-post.delete-comment"),
            run: () => void deleteComment(host, comment, parent),
            isDestructive: true,
          },
        ]
      : [{ label: t("comment-post.report-comment"), run: () => void reportComment(host, comment) }],
  });
}
