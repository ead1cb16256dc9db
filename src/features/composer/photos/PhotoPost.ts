import type { Photo } from "../../../core/records/media.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import type { PostInfo } from "../../feed/records.ts";
import type { Attachments } from "../attaching/Attachments.ts";

export interface PostPhoto {
  readonly id: string;
  /** A file until the server has it. */
  readonly picture: File | Photo | null | undefined;
}

/** By the id of the photo. */
export type Captions = Readonly<Record<string, string>>;

export const captionsOf = ({ medias }: PostInfo): Captions =>
  Object.fromEntries((medias ?? []).flatMap(({ id, caption }) => (caption ? [[id, caption]] : [])));

interface PhotoPostState {
  readonly content: string | null | undefined;
  readonly photos: readonly PostPhoto[];
  readonly captions: Captions;
  /** The photos stand in a list, each with its caption. */
  readonly editing: boolean;
}

/** What is written about photos, be they new or published. */
export abstract class PhotoPost extends ViewModel<PhotoPostState> {
  readonly attachments: Attachments;

  constructor(attachments: Attachments, start: Partial<PhotoPostState> = {}) {
    super({ content: undefined, photos: [], captions: {}, editing: false, ...start });
    this.attachments = attachments;
  }

  override dispose(): void {
    super.dispose();
    this.attachments.dispose();
  }

  /** Who has stopped waiting for it, and now wants to change what is on its way, waits again. */
  protected override update(changes: Partial<PhotoPostState>): void {
    if (!waitsAgain()) super.update(changes);
  }

  readonly onTextChange = (content: string): void => this.update({ content });

  readonly onCaptionChange = (id: string, caption: string): void =>
    this.update({ captions: { ...this.state.captions, [id]: caption } });

  readonly handlePressImageList = (): void => this.update({ editing: true });

  handleRemoveSelect(id: string): void {
    this.update({ photos: this.state.photos.filter((photo) => photo.id !== id) });
  }

  /** Leaves the list with all that was done in it. */
  readonly handleDone = (): void => this.update({ editing: false });

  /** Leaves the list by the way back. */
  leaveList(): void {
    this.handleDone();
  }

  /** False when it failed, which the user has been told. */
  abstract publish(): Promise<boolean>;
}
