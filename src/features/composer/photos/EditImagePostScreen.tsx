import type { ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { mayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { PostInfo } from "../../feed/records.ts";
import { PostToEdit } from "../PostToEdit.tsx";
import { openEditImagePost } from "../routes.ts";
import { EditedPhotoPost } from "./EditedPhotoPost.ts";
import { PhotoPostEditor } from "./PhotoPostEditor.tsx";

interface Props {
  /** What its author had to leave. */
  readonly begun?: EditedPhotoPost | undefined;
}

function PublishedPhotosEditor({ post, begun }: Props & { readonly post: PostInfo }): ReactNode {
  const route = useRoute();
  const edited = useOwnViewModel(() => new EditedPhotoPost(post, begun));
  // What may have been saved counts, also where its author has taken it back since.
  useMayLeave(() => !(edited.isChanged || mayHaveArrived()) || confirmCloseUpdate());
  useGoesOnAfterLogin(() =>
    edited.isChanged ? () => openEditImagePost({ postId: post.id, begun: edited }) : undefined,
  );
  const publish = async () => {
    if (await edited.publish()) route.close();
  };
  return <PhotoPostEditor post={edited} title={t("post-menu.edit-post")} onPublish={() => void publish()} />;
}

/** Changes a published post of photos: its words, and which of its photos stay. */
export default function EditImagePostScreen({ postId, begun }: Props & { readonly postId: string }): ReactNode {
  return <PostToEdit postId={postId}>{(post) => <PublishedPhotosEditor post={post} begun={begun} />}</PostToEdit>;
}
