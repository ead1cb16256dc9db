import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { closePublished } from "../closePublished.ts";
import type { NewPhotoPost } from "./NewPhotoPost.ts";
import { PhotoPostEditor } from "./PhotoPostEditor.tsx";

/** The second step of a post of photos: what there is to say about them. The first one keeps it. */
export default function CreateImagePostStepTextScreen({ post }: { post: NewPhotoPost }): ReactNode {
  const route = useRoute<boolean>();
  const publish = async () => {
    if (await post.publish()) closePublished(route);
  };
  return <PhotoPostEditor post={post} onPublish={() => void publish()} />;
}
