import type { UserSimple } from "../../core/records/users.ts";
import { openBlockedAccount } from "../menu/routes.ts";
import { openUserPage } from "../user_page/routes.ts";

/** Opens the page of somebody who was found; a blocked one has none. */
export function openFoundAccount({ id, blocked }: UserSimple): void {
  void (blocked ? openBlockedAccount() : openUserPage({ userId: id }));
}
