import { logError } from "../../../core/log.ts";
import { isGone } from "../../feed/gone.ts";
import { readObject } from "../../feed/loadedObject.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { posts } from "../../feed/posts.ts";

/**
 * Reads the posts anew that show a photo which was deleted apart from them, wherever they stand in a long list. One that
 * had no other may be gone with it.
 */
export async function renewPostsWith(mediaId: string): Promise<void> {
  const shown = posts.filter(({ medias }) => medias?.some(({ id }) => id === mediaId) === true);
  const renew = async (id: string) => {
    try {
      await readObject("post", id, PostClient.getPost);
    } catch (failure) {
      if (isGone("post", failure)) posts.remove(id);
      else logError("A post may show a photo that is gone", failure);
    }
  };
  await Promise.all(shown.map(({ id }) => renew(id)));
}
