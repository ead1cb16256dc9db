import type { ReactNode } from "react";
import { backToMainMenu, openMainMenu } from "../../../core/navigation/mainMenu.ts";
import type { NewPhotoPost } from "./NewPhotoPost.ts";
import { PhotoPostEditor } from "./PhotoPostEditor.tsx";

/** The second step of a post of photos: what there is to say about them. The first one keeps it. */
export default function CreateImagePostStepTextScreen({ post }: { post: NewPhotoPost }): ReactNode {
  const publish = async () => {
    if ((await post.publish()) && !backToMainMenu()) openMainMenu();
  };
  return <PhotoPostEditor post={post} onPublish={() => void publish()} />;
}
