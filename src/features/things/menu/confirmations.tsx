import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { isVideoPost } from "../../feed/records.ts";
import type { PostedKind, PostedObject } from "../feedObjects.ts";

const DELETE_TEXTS: Record<Exclude<PostedKind, "post">, { title: string; label: string; end: string }> = {
  milestone: { title: "post.delete-milestone", label: "user-page.milestone", end: "post.will-be-delete-milestone" },
  event: { title: "post.delete-event", label: "user-page.event", end: "post.will-be-delete-event" },
  donateTarget: { title: "post.delete-target", label: "user-page.target", end: "post.will-be-delete-target" },
};

function deleteTexts({ kind, record }: PostedObject) {
  if (kind === "post") {
    const title = t("post-menu.delete-post-confirm-title");
    if (record.type !== "MEDIA") return { title, message: t("post-menu.delete-post-confirm-content") };
    return isVideoPost(record)
      ? { title, message: t("post-menu.delete-photo-post-confirm-content-video") }
      : { title, message: t("post-menu.delete-photo-post-confirm-content") };
  }
  const { title, label, end } = DELETE_TEXTS[kind];
  return { title: t(title), message: `${t(label)} ***** ${t(end)}`, replaceText: [record.name ?? ""] };
}

/** Whether the user is sure to delete something of theirs. */
export const confirmDelete = (object: PostedObject): Promise<boolean> =>
  ask({
    newStyle: true,
    ...deleteTexts(object),
    highlightStyle: "font-bold",
    okText: t("base.delete"),
    cancelText: t("base.cancel"),
  });

/** Whether the user is sure to block somebody. */
export const confirmBlock = (fullname: string): Promise<boolean> =>
  ask({
    title: t("block-account.title-popup-confirm", fullname),
    message: t("block-account.content-popup-confirm"),
    replaceText: [fullname],
    okText: t("block-account.block-out"),
    cancelText: t("block-account.cancel"),
  });
