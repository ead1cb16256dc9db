import { editedSince } from "../../../core/state/editedSince.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { isVideoPost } from "../../feed/records.ts";
import type { MediumFile } from "../../media/chooser/MediumFile.ts";
import { ImagePosterViewModel } from "../../media/inputs/ImagePosterViewModel.ts";
import { isOf, signOfFiles } from "../../media/upload/sentFiles.ts";
import { uploadMedia } from "../../media/upload/uploadMedia.ts";
import type { Says } from "../../things/makeOnce.ts";
import { Attachments } from "../attaching/Attachments.ts";
import { createOnce, editFirst, publishPost, type CreateOnce } from "../publishing.ts";
import { captionsOf, PhotoPost, type Captions, type PostPhoto } from "./PhotoPost.ts";

/** What knows of the edits to the captions of one that was sent. */
const captionsSince = new WeakMap<Says, ReturnType<typeof editedSince<Captions>>>();

/** A post of photos that somebody is making, on both of its pages: what was written waits while they choose others. */
export class NewPhotoPost extends PhotoPost {
  readonly poster: ImagePosterViewModel;
  private readonly createOnce: CreateOnce<"post">;

  /** Goes on with one that its author had to leave, if it is given. */
  constructor(begun?: NewPhotoPost) {
    super(new Attachments(undefined, begun?.attachments), begun?.state);
    this.poster = new ImagePosterViewModel(begun?.poster);
    this.createOnce = begun?.createOnce ?? createOnce("post");
  }

  override dispose(): void {
    super.dispose();
    this.poster.dispose();
  }

  takePhotos(chosen: readonly MediumFile[]): void {
    this.update({ photos: chosen.map(({ medium, file }) => ({ id: medium.id, picture: file })) });
  }

  /** What is left out here isn't chosen any more either. */
  override handleRemoveSelect(id: string): void {
    super.handleRemoveSelect(id);
    this.poster.unselectImage(id);
  }

  publish(): Promise<boolean> {
    const { content, photos, captions } = this.state;
    const files = new Map<File, string | undefined>();
    for (const { id, picture } of photos) if (picture instanceof File) files.set(picture, captions[id]);
    const { ids } = this.attachments;
    const create = async () => {
      const mediaUploadSessionId = await uploadMedia([...files.keys()], "POST", files);
      if (mediaUploadSessionId === undefined) return undefined;
      return PostClient.createPost({ content, type: "MEDIA", mediaUploadSessionId, ...ids });
    };
    return publishPost(this.attachments, () =>
      this.createOnce(create, {
        signOf: (post) => (isVideoPost(post) ? undefined : signOfFiles([...files.keys()], post.medias)),
        says: { content, photos, captions, ...ids },
        edit: (made, sent) => {
          const { medias } = made;
          const idOf = ({ picture }: PostPhoto) =>
            medias?.find((medium) => picture instanceof File && isOf(picture, medium))?.id;
          const kept = photos.flatMap((photo) => idOf(photo) ?? []);
          // Photos can leave a post, but none can come to it.
          if (kept.length < files.size) return undefined;
          const captionsIn = (said: Captions): Captions =>
            Object.fromEntries(photos.flatMap((photo) => (said[photo.id] ? [[idOf(photo), said[photo.id]]] : [])));
          const edited = captionsSince.get(sent) ?? editedSince(captionsIn(sent.captions as Captions));
          captionsSince.set(sent, edited);
          const removeMediaIds = medias?.flatMap(({ id }) => (kept.includes(id) ? [] : id));
          return () => {
            const captionsWith = edited(captionsIn(captions));
            return editFirst(made, sent, { content, type: "MEDIA", ...ids, removeMediaIds }, (newest) => {
              const now = captionsWith(captionsOf(newest));
              return { mediaUpdates: kept.map((id) => ({ id, caption: now[id] ?? null })) };
            });
          };
        },
      }),
    );
  }
}
