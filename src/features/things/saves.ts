import { navigator } from "../../core/navigation/navigator.ts";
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

/** Something was saved, or no longer, given by id: for the list of saved things. */
export const savedPostChange = new Broadcast<{ readonly id: string; readonly saved: boolean }>();

const TEXTS: Record<PostedKind, { readonly saved: string; readonly unsaved: string }> = {
  post: { saved: "post-menu.post-save", unsaved: "post-menu.post-unsave" },
  donateTarget: { saved: "post-menu.target-save", unsaved: "post-menu.target-unsave" },
  event: { saved: "post-menu.event-save", unsaved: "post-menu.event-unsave" },
  milestone: { saved: "post-menu.milestone-save", unsaved: "post-menu.milestone-unsave" },
};

/** The words under which the server lists what is saved; posts go by their own type. */
const SAVE_TYPES = { donateTarget: "DONATE_TARGET", event: "EVENT", milestone: "MILESTONE" };

function wishToSave(kind: PostedKind) {
  const saving = (id: string) => {
    if (kind === "post") return { saveTypeParam: posts.get(id)?.type ?? "", objectTypeParam: "POST" };
    return { saveTypeParam: SAVE_TYPES[kind], objectTypeParam: SAVE_TYPES[kind] };
  };
  return lastWish<boolean>({
    show: (id, saved) => recordsOf(kind).change(id, { saved }),
    send: (id, saved) => (saved ? PostClient.savePost : PostClient.unSavePost)(id, saving(id)),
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
  if (navigator.topPage?.name !== "/saved_activity") void openSavedActivity();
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
  const texts = TEXTS[kind];
  if (saved) showSuccessMessage(t(texts.saved), { btnText: t("post-menu.view-list"), onPress: viewSaved });
  else showSuccessMessage(t(texts.unsaved));
}
