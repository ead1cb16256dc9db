import { BusinessException } from "../../core/server/failures.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { PagedList, type Page } from "../../core/state/PagedList.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import type { Refusals } from "../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import type { Side } from "../../widgets/lists/ListEdge.tsx";
import { whenSituationGone } from "../situation/gone.ts";
import { CommentClient, type Onwards } from "./CommentClient.ts";
import { comments, keepComments, latestComments } from "./comments.ts";
import type { Comment, ListComment } from "./records.ts";
import type { ThreadOwner } from "./routes.ts";
import { showOnCards } from "./showOnCards.ts";
import { leaveWithThread, OWNERS_GONE } from "./whatIsGone.ts";

/** A page as long as this tells that another follows. */
const FULL = 20;

/** The comment that somebody was told of, and the one that it answers. */
export interface Around {
  readonly currentCommentId?: string | undefined;
  readonly parentCommentId?: string | undefined;
}

interface ThreadState {
  /** Opened around a comment: what stands above and below comes by a tap. */
  readonly isAround: boolean;
  /** Further comments come as one scrolls. */
  readonly goesOn: boolean;
  /** How many stand above and below those that are there. */
  readonly countBack: number;
  readonly countNext: number;
  /** Where further replies are on their way. */
  readonly loadingReplies: readonly string[];
}

/** The title counts replies as well. */
class CommentList extends PagedList<Comment, Onwards> {
  changeTotal(change: number): void {
    const { total } = this.state;
    if (total !== undefined) this.update({ total: Math.max(0, total + change) });
  }

  /** Takes out a comment that went with so many others. It may not have been loaded yet. */
  takeOut(id: string, count: number): void {
    const { total } = this.state;
    this.remove(id);
    this.update({ total });
    this.changeTotal(-count);
  }
}

/** Whoever comes from a notification may find the same thread once more, on a page above. */
const threadChanges = new Broadcast<{
  readonly owner: ThreadOwner;
  readonly change: (thread: CommentThread) => void;
}>();

/** So the replies of a comment that are on their way are called. */
export const loadingOf = (side: Side, { id }: Comment): string => `${side} ${id}`;

/** Tells the cards of a thread that was closed while what changes it was on its way. */
async function readForCards(owner: ThreadOwner): Promise<void> {
  const thread = new CommentThread(owner);
  await thread.list.reload();
  thread.dispose();
}

/** The comments on one thing, newest first, with the replies to each. */
export class CommentThread extends ViewModel<ThreadState> {
  readonly owner: ThreadOwner;
  readonly list = new CommentList((onwards) => this.load(onwards));
  /** Until the first page has come, or the server has said that it can't. */
  private around: Around | undefined;
  private run = 0;
  /**
   * Written here. Between these and the rows that came in a page others may be missing, so that nothing goes on from
   * them.
   */
  private readonly written = new Set<string>();
  /** So many changes were made here. An answer that was under way knows nothing of them. */
  private changed = 0;
  private readonly stopListening;

  constructor(owner: ThreadOwner, around: Around = {}) {
    const isAround = around.currentCommentId !== undefined;
    super({ isAround, goesOn: false, countBack: 0, countNext: 0, loadingReplies: [] });
    this.owner = owner;
    this.around = isAround ? around : undefined;
    this.stopListening = threadChanges.sub(({ owner: { type, id }, change }) => {
      if (type !== owner.type || id !== owner.id) return;
      this.changed++;
      change(this);
    });
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
    this.list.dispose();
  }

  private async load(onwards: Onwards | undefined): Promise<Page<Comment, Onwards>> {
    const run = ++this.run;
    const { around, changed } = this;
    const page = await this.read(onwards).catch((failure: unknown) => {
      leaveWithThread(this.owner.id, failure);
      throw failure;
    });
    this.around = undefined;
    keepComments(page.list);
    if (run === this.run) this.learnCounts(page, onwards, around !== undefined);
    if (!onwards && page.countBack === 0 && changed === this.changed)
      showOnCards(this.owner, page.total, () => latestComments(page.list));

    const { isAround, goesOn, countBack, countNext } = this.state;
    const [first, last] = [page.list[0], page.list.at(-1)];
    return {
      items: page.list,
      next: last && (goesOn || (isAround && countNext > 0)) ? { nextPageId: last.id } : undefined,
      earlier: first && isAround && countBack > 0 ? { backPageId: first.id } : undefined,
      total: page.total,
    };
  }

  private async read(onwards: Onwards | undefined): Promise<ListComment> {
    const { currentCommentId, parentCommentId } = this.around ?? {};
    if (!currentCommentId) return CommentClient.getPostComments(this.owner, onwards && this.renewed(onwards));
    try {
      return await CommentClient.getCommentsFrom(this.owner, currentCommentId, parentCommentId);
    } catch (failure) {
      if (failure instanceof BusinessException) this.around = undefined;
      throw failure;
    }
  }

  private learnCounts({ received, ...page }: ListComment, onwards: Onwards | undefined, isAround: boolean): void {
    const [countBack, countNext] = [page.countBack ?? 0, page.countNext ?? 0];
    if (!onwards) {
      this.written.clear();
      this.update({ isAround, goesOn: received >= FULL, countBack, countNext });
    } else if ("backPageId" in onwards) {
      this.update({ countBack });
    } else {
      this.update({ countNext, goesOn: this.state.goesOn && received >= FULL });
    }
  }

  /** The same way on, from the nearest row that is still there: the server may not know a deleted one. */
  private renewed(onwards: Onwards): Onwards | undefined {
    return this.onwards("nextPageId" in onwards ? "more" : "earlier", this.list.state.items ?? []);
  }

  private onwards(side: Side, rows: readonly Comment[]): Onwards | undefined {
    const known = rows.filter(({ id }) => !this.written.has(id));
    const [first, last] = [known[0], known.at(-1)];
    if (!first || !last) return undefined;
    return side === "more" ? { nextPageId: last.id } : { backPageId: first.id };
  }

  /** Brings the replies before or after those of a comment that are there, or the newest when none is. */
  async loadReplies(side: Side, comment: Comment): Promise<void> {
    const loading = loadingOf(side, comment);
    if (this.state.loadingReplies.includes(loading)) return;
    this.update({ loadingReplies: [...this.state.loadingReplies, loading] });
    const end = () => this.update({ loadingReplies: this.state.loadingReplies.filter((each) => each !== loading) });
    const onwards = this.onwards(side, latestComments(comments.get(comment.id)?.replies));
    try {
      const page = await this.ask(() => CommentClient.getMoreReplyComment(comment.id, onwards));
      end(); // together with the rows, which the focus then finds where their wait was
      this.showReplies(side, comment, page, onwards);
    } catch (failure) {
      end();
      showFailure(failure, t("base.fail_to_load"));
    }
  }

  private showReplies(side: Side, { id }: Comment, page: ListComment, onwards: Onwards | undefined): void {
    comments.keep(page.list);
    comments.change(id, ({ replies, repliesCountBack, repliesCountNext }) => {
      const now = latestComments(replies);
      const added = page.list.filter((reply) => !now.some((other) => other.id === reply.id));
      const staysAbove = (reply: Comment) => side === "more" || this.written.has(reply.id);
      return {
        replies: [...now.filter(staysAbove), ...added, ...now.filter((reply) => !staysAbove(reply))],
        // Both belong to these rows, also where an answer from before brings others.
        repliesCountBack: side === "earlier" || !onwards ? page.countBack : repliesCountBack,
        repliesCountNext: side === "more" || !onwards ? page.countNext : repliesCountNext,
      };
    });
  }

  /** Changes this thread wherever it is open. */
  private inAll(change: (thread: CommentThread) => void): void {
    threadChanges.broadcast({ owner: this.owner, change });
  }

  /** Shows a comment that was just written. */
  add(comment: Comment): void {
    comments.keep([comment]);
    this.inAll((thread) => {
      thread.written.add(comment.id);
      thread.list.putFirst(comment);
    });
    this.tellCards((shown) => [comment, ...shown]);
  }

  addReply({ id }: Comment, reply: Comment): void {
    // When its answer got lost, the thread may have been loaded with it meanwhile.
    if (comments.get(id)?.replies?.some((other) => other.id === reply.id)) return;
    comments.keep([reply]);
    comments.change(id, ({ replies, repliesTotal }) => ({
      replies: [reply, ...latestComments(replies)],
      repliesTotal: repliesTotal + 1,
    }));
    this.inAll((thread) => {
      thread.written.add(reply.id);
      thread.list.changeTotal(1);
    });
    this.tellCards();
  }

  /** Reads what is to be changed: another phone may have changed it, too. The server tells no comment alone. */
  async readNow(known: Comment): Promise<Comment> {
    const { id, parentId } = known;
    const { list } = await CommentClient.getCommentsFrom(this.owner, id, parentId ?? undefined);
    const newest = list.flatMap((each) => [each, ...(each.replies ?? [])]).find((each) => each.id === id);
    if (newest) this.change(newest);
    return newest ?? known;
  }

  /** Shows what an edit has made of a comment or reply. Its likes and replies are still those of before. */
  change({ id, comment, photo, updatedTime }: Comment): void {
    const changes = { comment, photo, updatedTime };
    comments.change(id, changes);
    this.tellCards((shown) => shown.map((each) => (each.id === id ? { ...each, ...changes } : each)));
  }

  /** Takes out what the server has deleted. A reply may have been the only one of its comment's that was there. */
  async remove(comment: Comment, parent: Comment | undefined): Promise<void> {
    const { id } = comment;
    const count = parent ? 1 : 1 + (comments.get(id) ?? comment).repliesTotal;
    comments.remove(id);
    if (parent) {
      comments.change(parent.id, (known) => ({
        replies: latestComments(known.replies),
        repliesTotal: Math.max(0, known.repliesTotal - 1),
      }));
    }
    this.inAll(({ list }) => list.takeOut(id, count));
    this.tellCards((shown) => shown.filter((each) => each.id !== id));
    const left = parent && comments.get(parent.id);
    if (left && left.replies?.length === 0 && left.repliesTotal > 0) await this.loadReplies("more", left);
  }

  /** What to do when the server refuses since somebody has deleted a comment, or what all of them are on. */
  whenGone(comment: Comment | undefined): Refusals {
    return {
      "invalid-comment-id": async () => {
        showErrorMessage(t("comment-post.comment-has-been-deleted"));
        if (comment && comments.get(comment.id)) await this.remove(comment, comments.get(comment.parentId ?? ""));
      },
      ...whenSituationGone(this.owner.id),
      ...Object.fromEntries(OWNERS_GONE.map((code) => [code, () => this.list.reload()])),
    };
  }

  /** Where newer comments may stand above, only what was changed here is known of the newest. */
  private tellCards(change: (shown: readonly Comment[]) => readonly Comment[] = (shown) => shown): void {
    const { items, hasEarlier, total } = this.list.state;
    if (this.isDisposed) void readForCards(this.owner);
    else if (total === undefined) void this.list.reload();
    else showOnCards(this.owner, total, hasEarlier ? change : () => latestComments(items));
  }
}
