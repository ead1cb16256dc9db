import { formatServerDate } from "../../../core/formats/dates.ts";
import { withTexts } from "../../../core/texts.ts";
import { showFailure, showNoInternetErrorDialog } from "../../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft, whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { ownerOf, type PostedObject } from "../feedObjects.ts";

/** Where the menu of a card is opened. */
export interface PostMenuHost {
  /** Outside the home feed, nothing is left to see of somebody who was blocked. */
  readonly detailMode?: boolean | undefined;
  /** Among the posts of their author, whose page tells by itself that they are blocked. */
  readonly inUserPage?: boolean | undefined;
  /** False where the menu leaves out the way to a chat with the owner. */
  readonly hasMessages?: boolean | undefined;
}

const UNCHANGEABLE = new Set(["MILESTONE", "UPDATE_BANNER_PHOTO", "UPDATE_PROFILE_PHOTO"]);

/** What somebody may edit and delete of their own. */
function canChange({ kind, record }: PostedObject): boolean {
  if (kind === "post") return !UNCHANGEABLE.has(record.type);
  if (kind === "event") return !record.startTime || new Date() < formatServerDate(record.startTime);
  return true;
}

export const isMine = (object: PostedObject, viewerId: string | undefined) =>
  viewerId !== undefined && ownerOf(object)?.id === viewerId;

/** Whether there is anything to choose for the viewer, who may be nobody. */
export function showMoreButton(object: PostedObject, viewerId: string | undefined): boolean {
  return !isMine(object, viewerId) || canChange(object);
}

/** Few cards' menus are opened, so the code for them comes with the first one. */
let openMenu: ((object: PostedObject, host: PostMenuHost) => Promise<void>) | undefined;

/** What the viewer can do with something that was posted, and with who posted it. */
export async function showPostMenu(object: PostedObject, host: PostMenuHost): Promise<void> {
  try {
    openMenu ??= (await whileLoading(() => unlessLeft(withTexts(() => import("./openPostMenu.ts"))))).openPostMenu;
  } catch (failure) {
    showFailure(failure, showNoInternetErrorDialog);
    return;
  }
  openMenu(object, host).catch(showFailure);
}
