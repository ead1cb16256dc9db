import type { ReactNode, RefObject } from "react";
import IconCancel from "~icons/tabler/x";
import { useMayLeave } from "../../core/navigation/navigator.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { WritingRow } from "../../widgets/bars/WritingRow.tsx";
import { Picture } from "../../widgets/pictures/Picture.tsx";
import { Name } from "../../widgets/texts/Name.tsx";
import { fileKey } from "../media/inputs/fileKey.ts";
import { FileTile, ImageTile } from "../media/inputs/ImageTile.tsx";
import { isValidShowIconSend, type CommentComposer } from "./CommentComposer.ts";
import type { CommentThread } from "./CommentThread.ts";
import { ImageChooserForComment } from "./ImageChooserForComment.tsx";

interface Props {
  readonly thread: CommentThread;
  readonly composer: CommentComposer;
  readonly focusNode: RefObject<HTMLElement | null>;
  readonly onNewComment: () => void;
}

function ChosenImage({ image, onRemove }: { image: File | string; onRemove: () => void }): ReactNode {
  const place = { index: 0, count: 1, onRemove };
  return (
    <div className="mb-2 w-16">
      {image instanceof File ? (
        <FileTile key={fileKey(image)} file={image} {...place} />
      ) : (
        <ImageTile {...place}>
          <Picture photo={image} width={64} height={64} className="size-full rounded-lg" />
        </ImageTile>
      )}
    </div>
  );
}

/** Tells that it is no new comment that is being written, and lets the user write one instead. */
function Mode({ composer }: { composer: CommentComposer }): ReactNode {
  const { replied, edited } = useViewState(composer, (state) => state);
  if (!replied && !edited) return null;
  return (
    <p className="text-headline-small mb-2 flex items-center gap-4">
      {edited ? (
        t("comment-post.edit-comment")
      ) : (
        <span className="flex min-w-0 gap-1">
          <span className="shrink-0">{t("comment.reply-to")}</span>
          <Name className="font-semibold">{replied?.createdUser.fullname}</Name>
        </span>
      )}
      <button type="button" aria-label={t("base.cancel")} onClick={() => composer.cancel()} className="thumb">
        <IconCancel className="size-4 rounded-full bg-grey-light p-0.5 text-white" />
      </button>
    </p>
  );
}

/** Where the signed-in user writes. */
export function CommentBar({ thread, composer, focusNode, onNewComment }: Props): ReactNode {
  const state = useViewState(composer, (now) => now);
  const { text, image, showImageChooser } = state;
  const canSend = isValidShowIconSend(state);
  const closeChooser = () => composer.chooseImage(false);
  useMayLeave(() => {
    if (showImageChooser) closeChooser();
    return !showImageChooser;
  });

  const toggleChooser = () => {
    focusNode.current?.blur();
    composer.chooseImage(!showImageChooser);
  };
  const send = async () => {
    focusNode.current?.blur();
    if (await composer.send(thread)) onNewComment();
  };
  return (
    <footer className="relative order-last shrink-0 bg-white pb-safe shadow-top">
      <div className="px-4 py-2">
        {image !== undefined && <ChosenImage image={image} onRemove={() => composer.attach(undefined)} />}
        <Mode composer={composer} />
        <WritingRow
          value={text}
          onChanged={(typed) => composer.write(typed)}
          hintText={t("comment.hint-text")}
          focusNode={focusNode}
          onFocus={closeChooser}
          sendLabel={t("comment.send")}
          canSend={canSend}
          sendColor={canSend ? "text-primary" : "text-hint"}
          onSend={() => void send()}
          photoLabel={t("comment.add-photo")}
          showsPhotos={showImageChooser}
          onTapPhoto={toggleChooser}
        />
      </div>
      {showImageChooser && <ImageChooserForComment image={image} onSelectImage={(file) => composer.attach(file)} />}
    </footer>
  );
}
