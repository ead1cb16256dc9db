import type { UserSimple } from "../../core/records/users.ts";
import { openUserPage, openBlockedAccount } from "../userPage/routes.ts";

/** Opens the page of somebody who was found; a blocked one has none. */
export function openFoundAccount({ id, blocked }: UserSimple): void {
  void (blocked ? openBlockedAccount() : openUserPage({ userId: id }));
}
