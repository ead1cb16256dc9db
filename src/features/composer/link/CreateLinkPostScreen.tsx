import { useEffect, useEffectEvent, useRef, type ReactNode } from "react";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { PostInfo } from "../../feed/records.ts";
import { AttachmentLine } from "../attaching/AttachmentLine.tsx";
import { ButtonAddTarget } from "../attaching/ButtonAddTarget.tsx";
import { closePublished } from "../closePublished.ts";
import { confirmClose } from "../confirmClose.ts";
import { EditorBar } from "../EditorBar.tsx";
import { PostTextField } from "../PostTextField.tsx";
import { PostToEdit } from "../PostToEdit.tsx";
import { openCreateLinkPost } from "../routes.ts";
import { askForLink, TypedLink } from "./askForLink.tsx";
import { CreateLinkPostViewModel } from "./CreateLinkPostViewModel.ts";
import { LinkCard } from "./LinkCard.tsx";

interface Props {
  /** What its author had to leave. */
  readonly begun?: CreateLinkPostViewModel | undefined;
}

function LinkEditor({ post, begun }: Props & { readonly post?: PostInfo }): ReactNode {
  const route = useRoute<boolean>();
  const model = useOwnViewModel(() => new CreateLinkPostViewModel(post, begun));
  const { value: link, onChanged: setLink, mayChange } = useField(model, "link");
  const { value: content, onChanged: setContent } = useField(model, "content");
  const text = useRef<HTMLElement>(null);
  useMayLeave(() => !model.isChanged || (post ? confirmCloseUpdate() : confirmClose()));
  useGoesOnAfterLogin(() =>
    model.isChanged ? () => openCreateLinkPost({ ...(post && { postId: post.id }), begun: model }) : undefined,
  );

  const chooseLink = async (typed: TypedLink) => {
    const chosen = await askForLink(typed);
    if (!chosen) return false;
    setLink(chosen);
    setTimeout(() => text.current?.focus()); // once the dialog no longer covers it
    return true;
  };

  /** A new post begins with its link. Who gives none has nothing to post. */
  const begin = async (written = ""): Promise<void> => {
    const typed = new TypedLink(written);
    if ((await chooseLink(typed)) || navigator.topPage !== route) return undefined;
    const rest = typed.state.values.link;
    return !rest || (await confirmClose()) ? route.close() : begin(rest);
  };
  const beginNew = useEffectEvent(() => {
    if (!post && !link) void begin();
  });
  useEffect(() => beginNew(), []);

  const save = async () => {
    if (!(await model.save())) return;
    if (post) route.close();
    else closePublished(route);
  };

  return (
    <>
      <EditorBar title={post && t("post-menu.edit-post")} onAction={() => void save()} backButton={<CloseButton />} />
      <div className="flex min-h-0 grow flex-col gap-3 overflow-y-auto px-4 pt-2 pb-4">
        <ButtonAddTarget attachments={model.attachments} />
        <PostTextField value={content} onChanged={setContent} maxLines={10} focusNode={text} />
        <AttachmentLine attachments={model.attachments} />
        {link && <LinkCard link={link} onEdit={() => mayChange() && void chooseLink(new TypedLink(link.url))} />}
      </div>
    </>
  );
}

/** Where somebody passes a page of the web on, or changes the post of that id in which they did. */
export default function CreateLinkPostScreen({ postId, begun }: Props & { readonly postId?: string }): ReactNode {
  if (postId === undefined) return <LinkEditor begun={begun} />;
  return <PostToEdit postId={postId}>{(post) => <LinkEditor post={post} begun={begun} />}</PostToEdit>;
}
