import questionPicture from "../../assets/images/question_popup.svg";
import { t } from "../../core/texts.ts";
import { ask } from "./dialogs.tsx";
import type { GeneralDialogOptions } from "./GeneralDialog.tsx";
import { DialogPicture } from "./DialogPicture.tsx";

type Question = Pick<GeneralDialogOptions, "title" | "message" | "okText" | "cancelText" | "icon" | "newStyle">;

/** Asks whether to leave an editor: `useMayLeave(() => unchanged || confirmCloseDialog({ … }))`. */
export const confirmCloseDialog = (question: Question): Promise<boolean> =>
  ask({ cancelText: t("base.stay"), ...question });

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

export const confirmCloseEvent = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("post.confirm-quit-create-event-title"),
    message: t("post.confirm-quit-create-event-description"),
    okText: t("post.dismiss-event"),
    newStyle: true,
  });

/** Asks before the changes to something that exists already are thrown away. */
export const confirmCloseUpdate = (): Promise<boolean> =>
  confirmCloseDialog({
    title: t("donation.confirm-quit-update-title"),
    message: t("base.confirm-quit-update-form"),
    okText: t("base.quit"),
    newStyle: true,
  });

export const confirmCloseDonatetarget = (): Promise<boolean> =>
  confirmCloseDialog({
    icon: <DialogPicture src={questionPicture} />,
    title: t("donation.confirm-quit-create-title"),
    message: t("donation.confirm-quit-create-description"),
    okText: t("base.quit"),
  });

/** Asks in the words of the milestone's editor, or of another one that builds on it. */
export const confirmCloseMilestone = (question: Question): Promise<boolean> =>
  confirmCloseDialog({ okText: t("post.dismiss-milestone"), newStyle: true, ...question });
