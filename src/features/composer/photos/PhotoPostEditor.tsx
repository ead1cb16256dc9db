/*
 * Draws the editor of a photo post, new or published, and switches by the `editing` flag of its
 * state between the text with its photos and the list of captions. What is shown is read from the
 * post through `useViewState`, and what the user does goes back through the post's own handlers,
 * so nothing is kept here. Publishing is left to the caller's `onPublish`.
 */
import type { ReactNode } from "react";
import { useMayLeave } from "../../../core/navigation/navigator.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { AttachmentLine } from "../attaching/AttachmentLine.tsx";
import { ButtonAddTarget } from "../attaching/ButtonAddTarget.tsx";
import { EditorBar } from "../EditorBar.tsx";
import { PostTextField } from "../PostTextField.tsx";
import { CaptionList } from "./CaptionList.tsx";
import type { PhotoPost } from "./PhotoPost.ts";
import { PostPicture } from "./PostPicture.tsx";

/** All photos small in one row. A tap opens their list. */
function Strip({ post }: { post: PhotoPost }): ReactNode {
  const photos = useViewState(post, (state) => state.photos);
  return (
    <div className="-mx-4 shrink-0 overflow-x-auto">
      <button
        type="button"
        aria-label={t("base.input-note")}
        onClick={post.handlePressImageList}
        className="flex w-max min-w-full gap-2 px-4"
      >
        {photos.map((photo) => (
          <PostPicture
            key={photo.id}
            picture={photo.picture}
            alt=""
            width={96}
            height={96}
            className="size-24 rounded-lg"
          />
        ))}
      </button>
    </div>
  );
}

/** The text of a post, above its one photo or the row of all. */
function Writing({ post }: { post: PhotoPost }): ReactNode {
  const { content, photos } = useViewState(post, (state) => state);
  // Set only for exactly one photo: three give the row, none gives neither row nor picture. It
  // also picks the key of the text field, so going from two photos to one mounts that field anew,
  // with its limit of 10 lines and the text from `content`.
  const [single] = photos.length === 1 ? photos : [];
  return (
    <div className="pb-safe flex min-h-0 grow flex-col gap-2 overflow-y-auto px-4 pt-2">
      <ButtonAddTarget attachments={post.attachments} />
      <PostTextField
        key={single ? "single" : "several"}
        value={content}
        onChanged={post.onTextChange}
        {...(single && { maxLines: 10 })}
      />
      <div className="shrink-0 space-y-3 pt-1 pb-4">
        <AttachmentLine attachments={post.attachments} />
        {single ? (
          <PostPicture
            picture={single.picture}
            alt={t("base.photo-of", 1, 1)}
            width={358}
            height={251}
            className="aspect-10/7 h-auto w-full rounded-lg"
          />
        ) : (
          photos.length > 0 && <Strip post={post} />
        )}
      </div>
    </div>
  );
}

interface Props {
  readonly post: PhotoPost;
  readonly title?: string;
  readonly onPublish: () => void;
}

/** Writes about photos. */
export function PhotoPostEditor({ post, title, onPublish }: Props): ReactNode {
  const editing = useViewState(post, (state) => state.editing);
  // With the list open, going back only closes the list, and `false` keeps the page. `leaveList`
  // decides what of the list's changes stays, unlike `handleDone`, which keeps all of them.
  useMayLeave(() => {
    if (!post.state.editing) return true;
    post.leaveList();
    return false;
  });
  // While `waitsAgain()` gives true, a press on the bar doesn't reach `onPublish`; `update` of the
  // post drops changes by the same test.
  return editing ? (
    <>
      <EditorBar title={t("base.edit")} action={t("base.done")} onAction={post.handleDone} />
      <CaptionList post={post} />
    </>
  ) : (
    <>
      <EditorBar title={title} onAction={() => waitsAgain() || onPublish()} />
      <Writing post={post} />
    </>
  );
}
