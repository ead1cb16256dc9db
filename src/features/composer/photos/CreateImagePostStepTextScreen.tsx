import type { ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { askToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { isUnderWay } from "../../../widgets/dialogs/loading.tsx";
import { closePublished } from "../closePublished.ts";
import type { NewPhotoPost } from "./NewPhotoPost.ts";
import { PhotoPostEditor } from "./PhotoPostEditor.tsx";

/** The second step of a post of photos: what there is to say about them. The first one keeps it. */
export default function CreateImagePostStepTextScreen({ post }: { post: NewPhotoPost }): ReactNode {
  const route = useRoute<boolean>();
  const publish = async () => {
    if (await post.publish()) closePublished(route);
  };
  // The step before it would begin the same post once more.
  useMayLeave(async () => {
    if (!isUnderWay()) return true;
    if (await askToLeave()) route.close(true);
    return false;
  });
  return <PhotoPostEditor post={post} onPublish={() => void publish()} />;
}
