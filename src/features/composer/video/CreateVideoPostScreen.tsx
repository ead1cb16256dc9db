import { useEffect, type ReactNode } from "react";
import { returnToFeed } from "../../../core/navigation/mainMenu.ts";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { mayHaveArrived, rememberMayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { PostInfo } from "../../feed/records.ts";
import { AttachmentLine } from "../attaching/AttachmentLine.tsx";
import { ButtonAddTarget } from "../attaching/ButtonAddTarget.tsx";
import { confirmCloseVideoPost } from "../confirmClose.ts";
import { EditorBar } from "../EditorBar.tsx";
import { PostTextField } from "../PostTextField.tsx";
import { PostToEdit } from "../PostToEdit.tsx";
import { openCreateVideoPost } from "../routes.ts";
import { CoverStrip } from "./CoverStrip.tsx";
import { CreateVideoPostViewModel } from "./CreateVideoPostViewModel.ts";
import { VideoArea } from "./VideoArea.tsx";

interface Props {
  /** What its author had to leave. */
  readonly begun?: CreateVideoPostViewModel | undefined;
}

function VideoEditor({ post, begun }: Props & { readonly post?: PostInfo }): ReactNode {
  const route = useRoute();
  const model = useOwnViewModel(() => new CreateVideoPostViewModel(post, begun));
  useEffect(() => {
    if (model.mayHaveArrived) rememberMayHaveArrived();
  }, [model]);
  const { content, selectedVideo, selectedThumbnail, errorTextImage } = useViewState(model, (state) => state);
  // What may have been saved counts, also where its author has taken it back since.
  useMayLeave(
    () => !(model.isChanged || (post && mayHaveArrived())) || (post ? confirmCloseUpdate() : confirmCloseVideoPost()),
  );
  useGoesOnAfterLogin(() =>
    model.isChanged ? () => openCreateVideoPost({ ...(post && { postId: post.id }), begun: model }) : undefined,
  );

  const publish = async () => {
    if (post) {
      if (await model.save(post)) route.close();
    } else if (model.validate()) {
      returnToFeed();
      void model.publish();
    }
  };

  return (
    <>
      <EditorBar
        title={t(post ? "post.edit-video-post" : "post.create-new-video-post")}
        action={t(post ? "post.edit-event-action" : "post.create-post-action")}
        onAction={() => waitsAgain() || void publish()}
        backButton={<CloseButton />}
      />
      <div className="min-h-0 grow space-y-3 overflow-y-auto px-4 pt-2 pb-safe">
        <ButtonAddTarget attachments={model.attachments} />
        <PostTextField value={content} onChanged={model.onTextInputChange} />
        <AttachmentLine attachments={model.attachments} />
        <VideoArea model={model} />
        {errorTextImage && (
          <p role="alert" className="text-error">
            {errorTextImage}
          </p>
        )}
        {selectedVideo && (
          <CoverStrip covers={selectedVideo.covers} selected={selectedThumbnail} onSelect={model.onSelectThumbnail} />
        )}
      </div>
    </>
  );
}

/** Where somebody publishes a video, or changes what the post of that id says about theirs. */
export default function CreateVideoPostScreen({ postId, begun }: Props & { readonly postId?: string }): ReactNode {
  if (postId === undefined) return <VideoEditor begun={begun} />;
  return (
    <PostToEdit postId={postId} title={t("post.edit-video-post")}>
      {(post) => <VideoEditor post={post} begun={begun} />}
    </PostToEdit>
  );
}
