import { navigator } from "../../core/navigation/navigator.ts";
import { once } from "../../core/server/once.ts";
import { atOnce } from "../../core/state/atOnce.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { lastWish } from "../../core/state/lastWish.ts";
import { t } from "../../core/texts.ts";
import { answerFailure } from "../../widgets/dialogs/attempt.ts";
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

const isSaved = async (kind: PostedKind, id: string) => (await readAlone[kind](id)).saved ?? false;

function wishToSave(kind: PostedKind) {
  const { type: objectTypeParam } = KINDS[kind];
  const saving = (id: string) => {
    // The server lists saved posts by their own type.
    const saveTypeParam = kind === "post" ? (posts.get(id)?.type ?? "") : objectTypeParam;
    return { saveTypeParam, objectTypeParam };
  };
  return lastWish<boolean>({
    show: (id, saved) => recordsOf(kind).change(id, { saved }),
    send: (id, saved) => (saved ? PostClient.savePost : PostClient.unSavePost)(id, saving(id)),
    read: (id) => isSaved(kind, id),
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
  const before = recordsOf(kind).get(record.id)?.saved ?? false;
  try {
    if (!(await WISHES[kind](record.id, saved, before))) return;
  } catch (failure) {
    await answerFailure(failure, whenGone(object));
    return;
  }
  savedPostChange.broadcast({ id: record.id, saved });
  const texts = KINDS[kind];
  if (saved) showSuccessMessage(t(texts.saved), { btnText: t("post-menu.view-list"), onPress: viewSaved });
  else showSuccessMessage(t(texts.unsaved));
}

/**
 * Takes something off the list of saved things. It goes under the kind that it was saved with, which may be another than
 * it has now.
 */
export async function unsave(object: PostedObject, savedAs: string): Promise<void> {
  const { kind, record } = object;
  const { type, unsaved } = KINDS[kind];
  try {
    const send = () => PostClient.unSavePost(record.id, { saveTypeParam: savedAs, objectTypeParam: type });
    await atOnce(
      () => once()<unknown>(send, { find: async () => !(await isSaved(kind, record.id)) || undefined }),
      (isUnsaved) => {
        recordsOf(kind).change(record.id, { saved: !isUnsaved });
        savedPostChange.broadcast({ id: record.id, saved: !isUnsaved });
      },
    );
  } catch (failure) {
    await answerFailure(failure, whenGone(object));
    return;
  }
  showSuccessMessage(t(unsaved));
}
