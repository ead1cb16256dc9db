import IconSave from "~icons/tabler/bookmark";
import IconUnsave from "~icons/tabler/bookmark-off";
import IconReport from "~icons/tabler/flag";
import IconMessage from "~icons/tabler/message-circle";
import IconEdit from "~icons/tabler/pencil";
import IconDelete from "~icons/tabler/trash";
import IconReportUser from "~icons/tabler/user-exclamation";
import IconLeave from "~icons/tabler/user-minus";
import IconFollow from "~icons/tabler/user-plus";
import { t } from "../../../core/texts.ts";
import type { SheetChoice } from "../../../widgets/sheets/chooseFromSheet.tsx";
import { isFollowed } from "../../profile/follows.ts";
import { ownerOf, type PostedKind, type PostedObject } from "../feedObjects.ts";
import { isMine } from "./postMenu.ts";

export type PostMenuAction =
  | "edit-post"
  | "delete-post"
  | "follow-user"
  | "unfollow-user"
  | "save-post"
  | "unsave-post"
  | "report-post"
  | "send-message-to-user"
  | "block-user"
  | "report-user";

type Entry = SheetChoice<PostMenuAction>;

interface Texts {
  readonly edit: string;
  readonly delete: string;
  readonly deleteSubtitle: string;
  readonly save: string;
  readonly unsave: string;
  readonly report: string;
  readonly reportSubtitle: string;
}

const TEXTS: Record<PostedKind, Texts> = {
  post: {
    edit: "post-menu.edit-post",
    delete: "post-menu.delete-post",
    deleteSubtitle: "post-menu.can-not-recover-deleted-post",
    save: "post-menu.save-post",
    unsave: "post-menu.unsave-post",
    report: "post-menu.report-post",
    reportSubtitle: "post-menu.report-post-subtitle",
  },
  donateTarget: {
    edit: "donation.edit-target",
    delete: "post-menu.delete-target",
    deleteSubtitle: "post-menu.can-not-recover-deleted-event",
    save: "post-menu.save-target",
    unsave: "post-menu.unsave-target",
    report: "post-menu.report-post",
    reportSubtitle: "post-menu.report-post-subtitle",
  },
  event: {
    edit: "post.edit-event",
    delete: "post-menu.delete-event",
    deleteSubtitle: "event.event-has-been-deleted-can-not-recover",
    save: "post-menu.save-event",
    unsave: "post-menu.unsave-event",
    report: "post-menu.report-event",
    reportSubtitle: "post-menu.report-event-subtitle",
  },
  milestone: {
    edit: "post.edit-milestone",
    delete: "post.delete-milestone",
    deleteSubtitle: "post-menu.can-not-recover-deleted-milestone",
    save: "post-menu.save-milestone",
    unsave: "post-menu.unsave-milestone",
    report: "post-menu.report-milestone",
    reportSubtitle: "post-menu.report-milestone-subtitle",
  },
};

function ownerEntries(kind: PostedKind): Entry[] {
  const texts = TEXTS[kind];
  return [
    { id: "edit-post", icon: <IconEdit />, title: t(texts.edit) },
    { id: "delete-post", icon: <IconDelete />, title: t(texts.delete), subtitle: t(texts.deleteSubtitle) },
  ];
}

function othersEntries(object: PostedObject): Entry[] {
  const texts = TEXTS[object.kind];
  const owner = ownerOf(object);
  const ownerName = owner?.fullname ?? "";
  return [
    owner && isFollowed(owner)
      ? { id: "unfollow-user", icon: <IconLeave />, title: t("post-menu.unfollow", ownerName) }
      : { id: "follow-user", icon: <IconFollow />, title: t("post-menu.follow", ownerName) },
    object.record.saved
      ? { id: "unsave-post", icon: <IconUnsave />, title: t(texts.unsave), subtitle: t("post-menu.unsave-subtitle") }
      : { id: "save-post", icon: <IconSave />, title: t(texts.save), subtitle: t("post-menu.save-subtitle") },
    { id: "report-post", icon: <IconReport />, title: t(texts.report), subtitle: t(texts.reportSubtitle) },
    { id: "send-message-to-user", icon: <IconMessage />, title: t("message.send-message-to", ownerName) },
    { id: "block-user", icon: <IconLeave />, title: t("post-menu.block-user", ownerName) },
    {
      id: "report-user",
      icon: <IconReportUser />,
      title: t("post-menu.report-user", ownerName),
      subtitle: t("post-menu.report-user-subtitle"),
    },
  ];
}

/** What the viewer, who may be nobody, can do with something that was posted. */
export const postMenuEntries = (object: PostedObject, viewerId: string | undefined): Entry[] =>
  isMine(object, viewerId) ? ownerEntries(object.kind) : othersEntries(object);
