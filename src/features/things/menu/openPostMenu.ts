import { t } from "../../../core/texts.ts";
import { chooseFromSheet } from "../../../widgets/sheets/chooseFromSheet.tsx";
import { openDetailMessage } from "../../message/routes.ts";
import { fullProfiles, toggleFollowUser } from "../../profile/follows.ts";
import { checkUserDeletedAndAction } from "../../profile/fullProfile.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { openAccountBlock } from "../../userPage/routes.ts";
import { ownerOf, type PostedObject } from "../feedObjects.ts";
import { toggleSavePost } from "../saves.ts";
import { blockUser } from "./blockUser.ts";
import { confirmBlock, confirmDelete } from "./confirmations.tsx";
import { deleteFeedObject } from "./deletions.ts";
import { editPosted } from "./editPosted.ts";
import type { PostMenuHost } from "./postMenu.ts";
import { postMenuEntries, type PostMenuAction } from "./postMenuEntries.tsx";
import { showMenuReportPost, showMenuReportUser } from "./reportMenus.tsx";

/** What the viewer was looking at comes from somebody whom they have just blocked. */
function leaveBlocked({ detailMode, inUserPage }: PostMenuHost): void {
  if (detailMode && !inUserPage) void openAccountBlock({ backToMainMenu: true });
}

async function askToBlock(user: { id: string; fullname?: string | null }, host: PostMenuHost): Promise<void> {
  if ((await confirmBlock(user.fullname ?? "")) && (await blockUser(user))) leaveBlocked(host);
}

async function askToDelete(object: PostedObject): Promise<void> {
  if (await confirmDelete(object)) await deleteFeedObject(object);
}

async function run(action: PostMenuAction, object: PostedObject, host: PostMenuHost): Promise<void> {
  switch (action) {
    case "edit-post":
      return editPosted(object);
    case "delete-post":
      return askToDelete(object);
    case "save-post":
      return toggleSavePost(object, true);
    case "unsave-post":
      return toggleSavePost(object, false);
    case "report-post":
      return showMenuReportPost(object);
  }
  const owner = ownerOf(object);
  if (!owner) return undefined;
  const profile = fullProfiles.get(owner.id);
  if (profile && checkUserDeletedAndAction(profile)) return undefined;
  switch (action) {
    case "follow-user":
    case "unfollow-user":
      return toggleFollowUser(owner, action === "follow-user");
    case "send-message-to-user":
      return openDetailMessage({ userId: owner.id });
    case "block-user":
      return askToBlock(owner, host);
    case "report-user":
      return showMenuReportUser(owner, () => leaveBlocked(host));
  }
}

/** Lets the viewer choose, and does it. */
export async function openPostMenu(object: PostedObject, host: PostMenuHost): Promise<void> {
  const entries = postMenuEntries(object, userLogged()?.id);
  const { hasMessages = true } = host;
  const data = hasMessages ? entries : entries.filter(({ id }) => id !== "send-message-to-user");
  const action = await chooseFromSheet({ name: t("post.more"), data });
  if (action) await run(action, object, host);
}
