import { logError } from "../../core/log.ts";
import { isGone } from "../things/gone.ts";
import { readObject } from "../things/loadedObject.ts";
import { posts } from "./posts.ts";
import type { PostInfo } from "./records.ts";

/**
 * Reads posts anew that a photo was deleted from, or with which they are gone themselves, wherever they stand in a long
 * list.
 */
export async function renewPosts(isAffected: (post: PostInfo) => boolean): Promise<void> {
  const renew = async ({ id }: PostInfo) => {
    try {
      await readObject("post", id);
    } catch (failure) {
      if (isGone("post", failure)) posts.remove(id);
      else logError("A post may show a photo that is gone", failure);
    }
  };
  await Promise.all(posts.filter(isAffected).map(renew));
}
