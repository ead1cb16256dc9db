import { formatServerDate } from "../../core/formats/dates.ts";
import type { UserFullProfile } from "../../core/users.ts";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { ownerOf, type PostedObject } from "./feedObjects.ts";

/** Where the menu of a card is opened. */
export interface PostMenuHost {
  /** Outside the home feed, nothing is left to see of somebody who was blocked. */
  readonly detailMode?: boolean | undefined;
  /** Whose page it is, as long as one is open. */
  readonly userFullProfile?: UserFullProfile | undefined;
  readonly onDeleteSuccess?: (() => void) | undefined;
  readonly onBlockUserConfirmed?: (() => void) | undefined;
}

const UNCHANGEABLE = new Set(["MILESTONE", "UPDATE_BANNER_PHOTO", "UPDATE_PROFILE_PHOTO"]);

/** What somebody may edit and delete of their own. */
export function canChange({ kind, record }: PostedObject): boolean {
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

let isComing = false;

/** What the viewer can do with something that was posted, and with who posted it. */
export async function showPostMenu(object: PostedObject, host: PostMenuHost): Promise<void> {
  if (isComing) return;
  isComing = true;
  try {
    // Few cards' menus are opened, so its code comes with the first one.
    const { openPostMenu } = await import("./openPostMenu.ts");
    openPostMenu(object, host).catch(showFailure);
  } catch (failure) {
    showFailure(failure);
  } finally {
    isComing = false;
  }
}
