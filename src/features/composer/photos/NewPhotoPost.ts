import { editedSince } from "../../../core/state/editedSince.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { isVideoPost, type PostInfo } from "../../feed/records.ts";
import type { MediumFile } from "../../media/chooser/MediumFile.ts";
import { ImagePosterViewModel } from "../../media/inputs/ImagePosterViewModel.ts";
import { isOf, signOfFiles } from "../../media/upload/sentFiles.ts";
import { uploadMedia } from "../../media/upload/uploadMedia.ts";
import type { Says } from "../../things/makeOnce.ts";
import { Attachments } from "../attaching/Attachments.ts";
import { createOnce, editFirst, publishPost, type CreateOnce } from "../publishing.ts";
import { captionsOf, PhotoPost, type Captions } from "./PhotoPost.ts";

/** What knows of the edits to the captions of one that was sent. */
const edits = new WeakMap<Says, ReturnType<typeof editedSince<Captions>>>();

/** What captions become since they were `sent`: those that another phone has written stay. The photos are known by two ids. */
function captionsSince(sent: Says, captions: Captions, photos: readonly (readonly [id: string, mediumId: string])[]) {
  const byMedium = (said: Captions): Captions =>
    Object.fromEntries(photos.flatMap(([id, mediumId]) => (said[id] ? [[mediumId, said[id]]] : [])));
  const edited = edits.get(sent) ?? editedSince(byMedium(sent.captions as Captions));
  edits.set(sent, edited);
  const captionsWith = edited(byMedium(captions));
  return (newest: PostInfo) => {
    const now = captionsWith(captionsOf(newest));
    return { mediaUpdates: photos.map(([, id]) => ({ id, caption: now[id] ?? null })) };
  };
}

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
          const kept = photos.flatMap(({ id, picture }) => {
            const medium = medias?.find((each) => picture instanceof File && isOf(picture, each));
            return medium ? [[id, medium.id] as const] : [];
          });
          // Photos can leave a post, but none can come to it.
          if (kept.length < files.size) return undefined;
          const ofKept = new Set(kept.map(([, mediumId]) => mediumId));
          const removeMediaIds = medias?.map(({ id }) => id).filter((id) => !ofKept.has(id));
          const request = { content, type: "MEDIA", ...ids, removeMediaIds };
          return () => editFirst(made, sent, request, captionsSince(sent, captions, kept));
        },
      }),
    );
  }
}
