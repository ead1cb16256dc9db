import type { UserSimple } from "../../../core/records/users.ts";
import { PagedList, type Page } from "../../../core/state/PagedList.ts";
import { provider } from "../../../core/state/ViewModel.ts";
import { HomeClient } from "../../feed/HomeClient.ts";

async function blockedPage(keyword: string, nextPageId: string | undefined): Promise<Page<UserSimple, string>> {
  const page = await HomeClient.getBlockedPerson({ keyword, nextPageId });
  return { items: page.list, next: page.nextPageId };
}

/** Whom the signed-in user has blocked. */
export const blockedAccountsProvider = provider(() => new PagedList<UserSimple>((cursor) => blockedPage("", cursor)));

/** Those among them whom a keyword names. */
export const findBlocked = (keyword: string): PagedList<UserSimple> =>
  new PagedList((cursor) => blockedPage(keyword, cursor));
