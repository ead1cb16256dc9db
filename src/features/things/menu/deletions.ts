import { t } from "../../../core/texts.ts";
import { isDone, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage, showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { EventClient } from "../../event/EventClient.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { MilestoneClient } from "../../journey/MilestoneClient.ts";
import { decreaseNbPost } from "../../profile/fullProfile.ts";
import { ownerOf, removeFeedObject, type PostedKind, type PostedObject } from "../feedObjects.ts";

/** How each kind is deleted. */
const DELETIONS: Record<PostedKind, (id: string) => Promise<void>> = {
  post: PostClient.deletePost,
  donateTarget: DonateClient.deleteTarget,
  event: EventClient.delete,
  milestone: MilestoneClient.deleteMilestone,
};

const DELETED: Record<PostedKind, string> = {
  post: "post-menu.delete-post-success",
  donateTarget: "post-menu.delete-target-success",
  event: "post-menu.delete-event-success",
  milestone: "post-menu.delete-milestone-success",
};

/** Money that was given has to stay accounted for. */
const hasGifts: Refusals = {
  "donate-target-has-been-donate": () => showErrorMessage(t("error.delete-failed-target")),
};

/**
 * Has the server delete something that the signed-in user has posted, who has been asked whether they are sure. It then
 * leaves every list. False when the server refused, which the user has then been told.
 */
export async function deleteFeedObject(object: PostedObject): Promise<boolean> {
  if (!(await isDone([DELETIONS[object.kind], object.record.id], hasGifts))) return false;
  removeFeedObject(object);
  const owner = ownerOf(object);
  if (owner && object.kind === "post") decreaseNbPost(owner.id);
  showSuccessMessage(t(DELETED[object.kind]));
  return true;
}
