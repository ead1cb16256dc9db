import { t } from "../../core/texts.ts";
import { confirmCloseDialog, type LeaveQuestion } from "../../widgets/dialogs/confirmClose.ts";

/** Asks before a new post is thrown away. */
export const confirmClose = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("post.confirm-quit-create-post-title"),
    message: t("post.confirm-quit-create-post-description"),
    okText: t("post.dismiss-post"),
    newStyle: true,
  });

export const confirmCloseVideoPost = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("post.confirm-quit-create-video-title"),
    message: t("post.confirm-quit-create-video-description"),
    okText: t("post.dismiss-post"),
    newStyle: true,
  });

/** Asks in the words of the milestone's editor, or of another one that builds on it. */
export const confirmCloseMilestone = (question: LeaveQuestion): Promise<boolean> =>
  confirmCloseDialog({ okText: t("post.dismiss-milestone"), newStyle: true, ...question });
