import IconUnsave from "~icons/tabler/bookmark-off";
import IconLink from "~icons/tabler/link";
import { t } from "../../../core/texts.ts";
import { copyUrl } from "../../../widgets/sharing.ts";
import { chooseFromSheet, type SheetChoice } from "../../../widgets/sheets/chooseFromSheet.tsx";
import type { PostedKind, PostedObject } from "../../things/feedObjects.ts";
import { unsave } from "../../things/saves.ts";
import type { SavedItem } from "./SavedList.ts";

const UNSAVE: Record<PostedKind, string> = {
  post: "saved-activity.unsaved",
  donateTarget: "saved-activity.unsaved-target",
  event: "saved-activity.unsaved-event",
  milestone: "saved-activity.unsaved-milestone",
};

/** Posts and campaigns have an address to pass on, as far as the server tells it. */
const linkOf = ({ kind, record }: PostedObject) =>
  kind === "post" || kind === "donateTarget" ? record.permalink : undefined;

/** What can be done with something saved. */
export async function showSavedMenu(item: SavedItem, object: PostedObject): Promise<void> {
  const link = linkOf(object);
  const copy: SheetChoice<"copy"> = { id: "copy", icon: <IconLink />, title: t("saved-activity.copy-link") };
  const remove: SheetChoice<"remove"> = {
    id: "remove",
    icon: <IconUnsave />,
    title: t(UNSAVE[object.kind]),
    subtitle: t("saved-activity.remove-from-list-saved-activity"),
  };
  const chosen = await chooseFromSheet({ name: t("post.more"), data: link ? [copy, remove] : [remove] });
  if (chosen === "copy" && link) await copyUrl(link);
  if (chosen === "remove") await unsave(object, item.type);
}
