import IconUnsave from "~icons/tabler/bookmark-off";
import IconLink from "~icons/tabler/link";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { copyUrl } from "../../../widgets/sharing.ts";
import { chooseFromSheet, type SheetChoice } from "../../../widgets/sheets/chooseFromSheet.tsx";
import { PostClient } from "../../feed/PostClient.ts";
import { recordsOf, type PostedKind, type PostedObject } from "../../things/feedObjects.ts";
import { savedPostChange } from "../../things/saves.ts";
import type { SavedItem } from "./SavedList.ts";

const KINDS: Record<PostedKind, { readonly type: string; readonly unsave: string; readonly unsaved: string }> = {
  post: { type: "POST", unsave: "saved-activity.unsaved", unsaved: "post-menu.post-unsave" },
  donateTarget: { type: "DONATE_TARGET", unsave: "saved-activity.unsaved-target", unsaved: "post-menu.target-unsave" },
  event: { type: "EVENT", unsave: "saved-activity.unsaved-event", unsaved: "post-menu.event-unsave" },
  milestone: { type: "MILESTONE", unsave: "saved-activity.unsaved-milestone", unsaved: "post-menu.milestone-unsave" },
};

/** Posts and campaigns have an address to pass on, as far as the server tells it. */
const linkOf = ({ kind, record }: PostedObject) =>
  kind === "post" || kind === "donateTarget" ? record.permalink : undefined;

/** It goes under the kind that it was saved with, which may be another than it has now. */
async function unsave(item: SavedItem, { kind, record: { id } }: PostedObject): Promise<void> {
  const { type, unsaved } = KINDS[kind];
  const isUnsaved = await isDone(() => PostClient.unSavePost(id, { saveTypeParam: item.type, objectTypeParam: type }));
  if (!isUnsaved) return;
  recordsOf(kind).change(id, { saved: false });
  savedPostChange.broadcast({ id, saved: false });
  showSuccessMessage(t(unsaved));
}

/** What can be done with something saved. */
export async function showSavedMenu(item: SavedItem, object: PostedObject): Promise<void> {
  const link = linkOf(object);
  const copy: SheetChoice<"copy"> = { id: "copy", icon: <IconLink />, title: t("saved-activity.copy-link") };
  const remove: SheetChoice<"remove"> = {
    id: "remove",
    icon: <IconUnsave />,
    title: t(KINDS[object.kind].unsave),
    subtitle: t("saved-activity.remove-from-list-saved-activity"),
  };
  const chosen = await chooseFromSheet({ name: t("post.more"), data: link ? [copy, remove] : [remove] });
  if (chosen === "copy" && link) await copyUrl(link);
  if (chosen === "remove") await unsave(item, object);
}
