import { useEffect, type ReactNode } from "react";
import IconMore from "~icons/tabler/layout-grid";
import { navigator } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { LoadedContent } from "../../../widgets/pages/LoadedContent.tsx";
import { BackgroundFrame, useFittingWords } from "../../feed/cards/BackgroundFrame.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { AttachmentLine } from "../attaching/AttachmentLine.tsx";
import { ButtonAddTarget } from "../attaching/ButtonAddTarget.tsx";
import { confirmClose } from "../confirmClose.ts";
import { Editor } from "../Editor.tsx";
import { PostToEdit } from "../PostToEdit.tsx";
import { openCreateBackgroundPost } from "../routes.ts";
import { BackgroundTile } from "./BackgroundTile.tsx";
import { CreateBackgroundPostViewModel } from "./CreateBackgroundPostViewModel.ts";
import { ListBackgroundBottomSheet } from "./ListBackgroundBottomSheet.tsx";

const LONGEST_TEXT = 250;
const MOST_LINES = 8;

interface PartProps {
  readonly model: CreateBackgroundPostViewModel;
}

/** The words on their picture, as large as they fit. */
function Words({ model }: PartProps): ReactNode {
  const { value: background } = useField(model, "background");
  const { value: content = "", onChanged } = useField(model, "content");
  const hint = t("post.background-post-hint");
  const mostLines = content ? MOST_LINES : 1;
  const size = useFittingWords(content || hint, { mostLines, largest: 32, smallest: 14, fontWeight: 600 });
  const field = (
    <MTextFormField
      value={content}
      onChanged={onChanged}
      hintText={hint}
      maxLength={LONGEST_TEXT}
      maxLines={MOST_LINES}
      minLines={1}
      textCapitalization="sentences"
      autofocus
      useDefaultHeight={false}
      decoration="placeholder:text-current/60!"
      contentPadding=""
      textInputStyle="font-semibold!"
    />
  );
  return (
    <BackgroundFrame background={background}>
      {/* A tap beside the words leads into them as well. */}
      <label className="relative flex w-full items-center self-stretch" style={size}>
        {field}
      </label>
    </BackgroundFrame>
  );
}

/** The backgrounds in one row, and the way to all of them at once. */
function Strip({ model }: PartProps): ReactNode {
  const showAll = () => navigator.open(<ListBackgroundBottomSheet model={model} />, { kind: "sheet" });
  return (
    <div className="relative flex min-h-14 shrink-0">
      <LoadedContent of={model.backgrounds}>
        {(backgrounds) => (
          <>
            <div className="flex scroll-pr-18 scroll-pl-4 gap-2 overflow-x-auto px-4 no-scrollbar after:w-12 after:shrink-0">
              {backgrounds.map((background) => (
                <div key={background.id} className="w-14 shrink-0">
                  <BackgroundTile model={model} background={background} />
                </div>
              ))}
            </div>
            <button
              type="button"
              aria-label={t("post.choose-background")}
              onClick={showAll}
              className="absolute inset-y-0 right-0 grid w-14 place-items-center rounded-l-lg bg-white text-ink shadow-md active:bg-fill"
            >
              <IconMore className="size-6" />
            </button>
          </>
        )}
      </LoadedContent>
    </div>
  );
}

interface BegunProps {
  /** What its author had to leave. */
  readonly begun?: CreateBackgroundPostViewModel | undefined;
}

function BackgroundEditor({ post, begun }: BegunProps & { readonly post?: PostInfo }): ReactNode {
  const model = useOwnViewModel(() => new CreateBackgroundPostViewModel(post, begun));
  useEffect(() => void model.backgrounds.load(), [model]);
  return (
    <Editor
      model={model}
      title={post && t("post-menu.edit-post")}
      confirmClose={post ? confirmCloseUpdate : confirmClose}
      openAgain={() => openCreateBackgroundPost({ ...(post && { postId: post.id }), begun: model })}
    >
      <div className="flex min-h-0 grow flex-col gap-3 overflow-y-auto pt-2 pb-4">
        <div className="px-4">
          <ButtonAddTarget attachments={model.attachments} />
        </div>
        <Words model={model} />
        <div className="px-4 empty:hidden">
          <AttachmentLine attachments={model.attachments} />
        </div>
        <Strip model={model} />
      </div>
    </Editor>
  );
}

/** Where somebody writes a few words on a picture, or changes the post of that id in which they did. */
export default function CreateBackgroundPostScreen({
  postId,
  begun,
}: BegunProps & { readonly postId?: string }): ReactNode {
  if (postId === undefined) return <BackgroundEditor begun={begun} />;
  return <PostToEdit postId={postId}>{(post) => <BackgroundEditor post={post} begun={begun} />}</PostToEdit>;
}
