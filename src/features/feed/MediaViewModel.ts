import { logError } from "../../core/log.ts";
import type { Media } from "../../core/records/media.ts";
import type { Broadcast } from "../../core/state/Broadcast.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import type { PostInfo } from "./records.ts";

/** A photo that is back in its list, after it was deleted. */
export interface PutBack {
  readonly media: Media;
  readonly index: number;
}

export interface MediaView {
  /** Whose photos they are: a post, with its text, or a list on its own. */
  readonly post?: PostInfo;
  readonly medias?: readonly Media[];
  readonly initialIndex: number;
  readonly canDelete?: boolean;
  /** Ends earlier deletions, before the server is asked what goes with a photo. */
  readonly beforeDelete?: () => Promise<void>;
  /** Deletes a photo, with its post if that `takesPost`. Gives whether it is gone. */
  readonly onDelete?: (media: Media, takesPost: boolean) => Promise<boolean>;
  /** Takes the place of `onDelete` for the only photo that is left. */
  readonly onDeleteLast?: (media: Media) => Promise<boolean>;
  readonly onLoadMore?: () => Promise<readonly Media[] | undefined>;
  /** Tells of those that come back to the list that the photos are from. */
  readonly cameBack?: Broadcast<PutBack>;
  /** Tells, until the returned function is called, what the list that the photos are from has by now. */
  readonly watch?: (tell: (there: readonly Media[]) => void) => () => void;
  /** How many photos there are, when not all of them are here yet. */
  readonly total?: number;
}

interface MediaViewState {
  readonly medias: readonly Media[];
  readonly currentIndex: number;
  readonly total: number | undefined;
}

/** The photos that somebody looks through, which the lists that they come from may add to and take from. */
export class MediaViewModel extends ViewModel<MediaViewState> {
  private readonly given: MediaView;
  private isLoadingMore = false;
  /** What was to be deleted and is still shown. The server may have done it all the same. */
  private readonly kept = new Set<string>();
  /** What the list has that the photos are from, since it last changed. */
  private there: readonly Media[] | undefined;

  constructor(given: MediaView) {
    const medias = given.post ? (given.post.medias ?? []) : (given.medias ?? []);
    const currentIndex = Math.max(0, Math.min(given.initialIndex, medias.length - 1));
    super({ medias, currentIndex, total: given.total });
    this.given = given;
  }

  get current(): Media | undefined {
    return this.state.medias[this.state.currentIndex];
  }

  readonly turnTo = (currentIndex: number): void => {
    this.update({ currentIndex });
    void this.checkLoadMore();
  };

  /** Asks for the next photos when few are left. */
  async checkLoadMore(): Promise<void> {
    const { medias, currentIndex } = this.state;
    const { onLoadMore } = this.given;
    if (!onLoadMore || this.isLoadingMore || currentIndex < medias.length - 2) return;
    this.isLoadingMore = true;
    try {
      const more = (await onLoadMore()) ?? [];
      const known = new Set(this.state.medias.map(({ id }) => id));
      this.update({ medias: [...this.state.medias, ...more.filter(({ id }) => !known.has(id))] });
    } catch (failure) {
      logError("More photos didn't arrive", failure);
    } finally {
      this.isLoadingMore = false;
    }
  }

  /**
   * Deletes a photo. Gives whether nothing is left to look at. Another phone may have removed the others of its post, as the
   * server then says by `lastPhoto`.
   */
  async deletePhoto(media: Media, { lastPhoto = false } = {}): Promise<boolean> {
    if (!this.shows(media)) return false;
    this.kept.delete(media.id);
    const { onDelete, onDeleteLast } = this.given;
    const isLast = this.state.medias.length === 1 || (lastPhoto && onDeleteLast !== undefined);
    const remove = isLast && onDeleteLast ? onDeleteLast : onDelete;
    if (!(await remove?.(media, lastPhoto))) {
      this.kept.add(media.id);
      this.dropDeleted();
      return false;
    }
    if (isLast) return true;
    this.drop(({ id }) => id === media.id);
    return false;
  }

  readonly shows = (media: Media): boolean => this.state.medias.some(({ id }) => id === media.id);

  /** The list has changed. Only what was to be deleted leaves with it: nothing else moves under a finger. */
  readonly learnThere = (there: readonly Media[]): void => {
    this.there = there;
    this.dropDeleted();
  };

  private dropDeleted(): void {
    const there = new Set(this.there?.map(({ id }) => id));
    const isGone = ({ id }: Media) => this.kept.has(id) && !there.has(id);
    if (!this.there || !this.state.medias.some(isGone)) return;
    this.drop(isGone);
    showSuccessMessage(t("post.delete-photo-success"));
  }

  private drop(leaves: (media: Media) => boolean): void {
    const { medias, currentIndex } = this.state;
    const left = medias.filter((media) => !leaves(media));
    const before = medias.slice(0, currentIndex).filter(leaves).length;
    this.change(left, Math.max(0, Math.min(currentIndex - before, left.length - 1)));
  }

  /** A deletion was undone. */
  readonly putBack = ({ media, index }: PutBack): void => {
    const { medias, currentIndex } = this.state;
    if (this.shows(media)) return;
    this.kept.add(media.id);
    // Who has gone on meanwhile keeps the photo in sight.
    const moved = index < currentIndex ? 1 : 0;
    this.change([...medias.slice(0, index), media, ...medias.slice(index)], currentIndex + moved);
  };

  private change(medias: readonly Media[], currentIndex: number): void {
    const { total, medias: before } = this.state;
    this.update({ medias, currentIndex, total: total && total + medias.length - before.length });
  }
}
