import { navigator } from "../../core/navigation/navigator.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { lastWish } from "../../core/state/lastWish.ts";
import { t } from "../../core/texts.ts";
import { accepted } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { PostClient } from "../feed/PostClient.ts";
import { posts } from "../feed/posts.ts";
import { openSavedActivity } from "../settings/routes.ts";
import { recordsOf, type PostedKind, type PostedObject } from "./feedObjects.ts";
import { whenGone } from "./gone.ts";
import { readAlone } from "./readAlone.ts";

/** Something was saved, or no longer, given by id: for the list of saved things. */
export const savedPostChange = new Broadcast<{ readonly id: string; readonly saved: boolean }>();

/** What the server calls each kind that can be saved, and what the user then reads. */
const KINDS: Record<PostedKind, { readonly type: string; readonly saved: string; readonly unsaved: string }> = {
  post: { type: "POST", saved: "post-menu.post-save", unsaved: "post-menu.post-unsave" },
  donateTarget: { type: "DONATE_TARGET", saved: "post-menu.target-save", unsaved: "post-menu.target-unsave" },
  event: { type: "EVENT", saved: "post-menu.event-save", unsaved: "post-menu.event-unsave" },
  milestone: { type: "MILESTONE", saved: "post-menu.milestone-save", unsaved: "post-menu.milestone-unsave" },
};

/** Under which kind the list of saved things has what is being taken off it, by id. It may be another one now. */
const savedAs = new Map<string, string>();

function wishToSave(kind: PostedKind) {
  const { type: objectTypeParam } = KINDS[kind];
  // The server lists saved posts by their own type.
  const typeOf = (id: string) => (kind === "post" ? (posts.get(id)?.type ?? "") : objectTypeParam);
  return lastWish<boolean>({
    show(id, saved) {
      recordsOf(kind).change(id, { saved });
      savedPostChange.broadcast({ id, saved });
    },
    send: (id, saved) =>
      saved
        ? PostClient.savePost(id, { saveTypeParam: typeOf(id), objectTypeParam })
        : PostClient.unSavePost(id, { saveTypeParam: savedAs.get(id) ?? typeOf(id), objectTypeParam }),
    read: async (id) => (await readAlone[kind](id)).saved ?? false,
  });
}

const WISHES: Record<PostedKind, ReturnType<typeof wishToSave>> = {
  post: wishToSave("post"),
  donateTarget: wishToSave("donateTarget"),
  event: wishToSave("event"),
  milestone: wishToSave("milestone"),
};

/** Whoever reads the message may have gone there meanwhile. */
function viewSaved(): void {
  if (navigator.topPage?.name !== openSavedActivity.routeName) void openSavedActivity();
}

/** Saves something for later, or no longer. It shows everywhere at once, and goes back when the server refuses. */
export async function toggleSavePost(object: PostedObject, saved: boolean): Promise<void> {
  const { kind, record } = object;
  recordsOf(kind).keepUnknown([record]);
  if (!(await accepted(WISHES[kind](record.id, saved, !saved), whenGone(object)))) return;
  const texts = KINDS[kind];
  if (saved) showSuccessMessage(t(texts.saved), { btnText: t("post-menu.view-list"), onPress: viewSaved });
  else showSuccessMessage(t(texts.unsaved));
}

/** Takes something off the list of saved things, which has it under that kind. */
export async function unsave(object: PostedObject, type: string): Promise<void> {
  savedAs.set(object.record.id, type);
  await toggleSavePost(object, false);
  savedAs.delete(object.record.id);
}
