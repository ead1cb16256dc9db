import type { UserSimple } from "../../core/records/users.ts";
import { isBlocked } from "../profile/follows.ts";
import { openUserPage, openBlockedAccount } from "../userPage/routes.ts";

/** Opens the page of somebody who was found; a blocked one has none. */
export function openFoundAccount(user: UserSimple): void {
  void (isBlocked(user) ? openBlockedAccount() : openUserPage({ userId: user.id }));
}
