import { Broadcast } from "../../core/Broadcast.ts";
import { navigator } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { answerFailure } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { openSavedActivity } from "../settings/routes.ts";
import { whenGone } from "./gone.ts";
import { recordsOf, type PostedKind, type PostedObject } from "./feedObjects.ts";
import { PostClient } from "./PostClient.ts";

/** Something was saved, or no longer: a list of saved things has to load anew. */
export const savedPostChange = new Broadcast<void>();

const TEXTS: Record<PostedKind, { readonly saved: string; readonly unsaved: string }> = {
  post: { saved: "post-menu.post-save", unsaved: "post-menu.post-unsave" },
  donateTarget: { saved: "post-menu.target-save", unsaved: "post-menu.target-unsave" },
  event: { saved: "post-menu.event-save", unsaved: "post-menu.event-unsave" },
  milestone: { saved: "post-menu.milestone-save", unsaved: "post-menu.milestone-unsave" },
};

/** The words under which the server lists what is saved; posts go by their own type. */
const SAVE_TYPES = { donateTarget: "DONATE_TARGET", event: "EVENT", milestone: "MILESTONE" };

function savingOf(object: PostedObject) {
  if (object.kind === "post") return { saveTypeParam: object.record.type, objectTypeParam: "POST" };
  const type = SAVE_TYPES[object.kind];
  return { saveTypeParam: type, objectTypeParam: type };
}

/** The message stays for a while after the page that its button opens is there. */
function viewSaved(): void {
  if (navigator.topPage?.name !== "/saved_activity") void openSavedActivity();
}

/** Saves something for later, or no longer. It shows once the server has done it. */
export async function toggleSavePost(object: PostedObject, saved: boolean): Promise<void> {
  const { id } = object.record;
  if (!id) return;
  try {
    await (saved ? PostClient.savePost : PostClient.unSavePost)(id, savingOf(object));
  } catch (failure) {
    await answerFailure(failure, whenGone(object));
    return;
  }
  const records = recordsOf(object.kind);
  records.keepUnknown([object.record]);
  records.change(id, { saved });
  savedPostChange.broadcast();
  const texts = TEXTS[object.kind];
  if (saved) showSuccessMessage(t(texts.saved), { btnText: t("post-menu.view-list"), onPress: viewSaved });
  else showSuccessMessage(t(texts.unsaved));
}
