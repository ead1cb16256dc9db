import { navigator, type Route } from "../../../core/navigation/navigator.ts";
import type { Media } from "../../../core/records/media.ts";
import { provider, ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { answerFailureOf } from "../../../widgets/dialogs/attempt.ts";
import { showUndoMessage, showWarningMessage } from "../../../widgets/dialogs/messages.tsx";
import { renewPosts } from "../../feed/renewPosts.ts";
import { MediaClient } from "../../media/MediaClient.ts";
import { showOwnChange } from "../../profile/showOwnChange.ts";

/** So many milliseconds a deletion can be taken back. */
const UNDO_TIME = 5000;

interface Waiting {
  readonly page: Route | undefined;
  /** The user knows that its post goes with it. */
  readonly takesPost: boolean;
  readonly timer: ReturnType<typeof setTimeout>;
  readonly closeMessage: () => void;
  readonly onBack: () => void;
}

/**
 * Photos and videos that the signed-in user has deleted. Each is out of sight at once and can be taken back for a while,
 * also when its page is closed. What still waits when the user leaves the app is deleted then.
 */
export class MediaDeletions extends ViewModel<{ readonly hidden: ReadonlySet<string> }> {
  private readonly waiting = new Map<string, Waiting>();
  private readonly listening = new AbortController();
  private sending: Promise<unknown> = Promise.resolve();

  constructor() {
    super({ hidden: new Set() });
    const leave = () => {
      if (document.hidden) void this.sendAll();
    };
    globalThis.document?.addEventListener("visibilitychange", leave, this.listening);
  }

  override dispose(): void {
    super.dispose();
    this.listening.abort();
    for (const { timer, closeMessage } of this.waiting.values()) {
      clearTimeout(timer);
      closeMessage();
    }
  }

  /** Runs `onBack` when the photo shows again, because the user or the server wanted so. */
  delete({ id }: Media, onBack: () => void, takesPost = false): void {
    this.update({ hidden: new Set([...this.state.hidden, id]) });
    const timer = setTimeout(() => void this.send([id], true), UNDO_TIME);
    const closeMessage = showUndoMessage(t("post.delete-photo-success"), UNDO_TIME, () => this.undo(id));
    this.waiting.set(id, { page: navigator.topPage, takesPost, timer, closeMessage, onBack });
  }

  private undo(id: string): void {
    const deletion = this.take(id);
    if (deletion) this.show(id, deletion);
  }

  /**
   * Deletes at once whatever waits, and ends with all that is on its way: only then does the server know which photo is the
   * last of its post, and takes that along.
   */
  async sendAll(): Promise<void> {
    await Promise.all([this.sending, this.send([...this.waiting.keys()])]);
  }

  /** Whatever shows them is asked for anew once for all. */
  private async send(ids: readonly string[], looksFirst = false): Promise<void> {
    const deleted = new Set<string>();
    const sent = Promise.all(ids.map(async (id) => (await this.sendOne(id, looksFirst)) && deleted.add(id)));
    this.sending = Promise.all([this.sending, sent]);
    await sent;
    if (deleted.size === 0) return;
    // One may have been their photo in the circle, or the only one of its post.
    void showOwnChange();
    void renewPosts(({ medias }) => medias?.some(({ id }) => deleted.has(id)) === true);
  }

  /** Whether the server has deleted it. Another phone may have removed the others of its post: the last one then stays. */
  private async sendOne(id: string, looksFirst: boolean): Promise<boolean> {
    const deletion = this.take(id);
    if (!deletion) return false;
    try {
      if (looksFirst && !deletion.takesPost && (await MediaClient.checkInfo(id)).lastPhoto) {
        this.show(id, deletion);
        showWarningMessage(t("post.last-photo-stays"));
        return false;
      }
      await MediaClient.deletePhoto(id);
      return true;
    } catch (failure) {
      this.show(id, deletion);
      void answerFailureOf(deletion.page, failure);
      return false;
    }
  }

  /** From now on it can no longer be taken back. */
  private take(id: string): Waiting | undefined {
    const deletion = this.waiting.get(id);
    this.waiting.delete(id);
    clearTimeout(deletion?.timer);
    deletion?.closeMessage();
    return deletion;
  }

  private show(id: string, { onBack }: Waiting): void {
    this.update({ hidden: new Set([...this.state.hidden].filter((each) => each !== id)) });
    onBack();
  }
}

export const mediaDeletionsProvider = provider(() => new MediaDeletions());
