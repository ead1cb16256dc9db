import { logError } from "../../core/log.ts";
import type { UserSimple } from "../../core/records/users.ts";
import { PagedList } from "../../core/state/PagedList.ts";
import { provider } from "../../core/state/ViewModel.ts";
import { UserClient } from "../profile/UserClient.ts";

class RecentSearches extends PagedList<UserSimple> {
  constructor() {
    super(async (cursor) => {
      const { list, nextPageId } = await UserClient.getMyUserSearchHistory(cursor);
      return { items: list, next: nextPageId || undefined };
    });
  }

  /** Puts somebody first, without keeping the user from their page. */
  async remember(userId: string): Promise<void> {
    try {
      await UserClient.saveHistorySearchUsers(userId);
      await this.renew();
    } catch (failure) {
      logError("saveHistorySearchUsers err", failure);
    }
  }

  /** Shows that the server has forgotten them all. */
  clear(): void {
    this.drop(() => true);
    void this.reload();
  }
}

/** The accounts that the signed-in user has found and opened, the last one first. */
export const recentSearchesProvider = provider(() => new RecentSearches());
