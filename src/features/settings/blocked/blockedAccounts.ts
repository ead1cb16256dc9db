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

/** Those among them whom a keyword names. What it found stays until the next keyword has found something. */
export class BlockedSearch {
  private keyword: string;
  readonly list = new PagedList<UserSimple>((cursor) => blockedPage(this.keyword, cursor));

  constructor(keyword: string) {
    this.keyword = keyword;
  }

  find(keyword: string): void {
    if (keyword === this.keyword) return;
    this.keyword = keyword;
    void this.list.reload();
  }

  dispose(): void {
    this.list.dispose();
  }
}
