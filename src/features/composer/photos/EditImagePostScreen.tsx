import type { ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { EditedPhotoPost } from "./EditedPhotoPost.ts";
import { PhotoPostEditor } from "./PhotoPostEditor.tsx";

/** Changes a published post of photos: its words, and which of its photos stay. */
export default function EditImagePostScreen({ postId }: { postId: string }): ReactNode {
  const route = useRoute();
  const post = useOwnViewModel(() => new EditedPhotoPost(postId));
  useMayLeave(() => !post.isChanged || confirmCloseUpdate());
  const publish = async () => {
    if (await post.publish()) route.close();
  };
  return <PhotoPostEditor post={post} title={t("post-menu.edit-post")} onPublish={() => void publish()} />;
}
