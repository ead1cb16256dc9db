import { logError } from "../../core/log.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { provider, ViewModel } from "../../core/state/ViewModel.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { MessageClient } from "../message/MessageClient.ts";
import { newBlock } from "../profile/follows.ts";

export interface UnreadCounts {
  readonly notifications: number;
  readonly messages: number;
}

/** How much the signed-in user hasn't read yet. What can't be counted just now stays as it was, in silence. */
export class UnreadCountsViewModel extends ViewModel<UnreadCounts> {
  private counting: Promise<void> | undefined;
  private asked = 0;
  /** Which time of asking the shown counts are from. */
  private readonly shown = { notifications: 0, messages: 0 };
  private readonly stops = [newBlock.sub(() => void this.count()), lookAgain.sub(() => void this.count())];

  constructor() {
    super({ notifications: 0, messages: 0 });
  }

  override dispose(): void {
    super.dispose();
    for (const stop of this.stops) stop();
  }

  /**
   * Counts anew: at the start, with every refresh and push message, and whenever something was read. Several who hear of
   * the same thing ask once.
   */
  count(): Promise<void> {
    return (this.counting ??= Promise.resolve().then(() => this.countNow()));
  }

  private async countNow(): Promise<void> {
    this.counting = undefined;
    if (!getTokenInfo()) return;
    await Promise.all([
      this.learn("notifications", HomeClient.countUnreadNotification()),
      this.learn("messages", MessageClient.countUnreadNotification()),
    ]);
  }

  private async learn(what: keyof UnreadCounts, counting: Promise<number>): Promise<void> {
    const asked = ++this.asked;
    try {
      const count = await counting;
      // While much comes at once, an older answer may arrive after a newer one.
      if (asked < this.shown[what]) return;
      this.shown[what] = asked;
      this.update({ [what]: count });
    } catch (failure) {
      logError(`Counting the unread ${what} failed`, failure);
    }
  }
}

export const unreadCountsViewModelProvider = provider(() => new UnreadCountsViewModel());
