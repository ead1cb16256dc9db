import { userLogged } from "../profile/UserProfileViewModel.ts";
import { CommentComposer, unsent } from "./CommentComposer.ts";
import type { ThreadOwner } from "./routes.ts";
import { unsentComments } from "./unsentComments.ts";

/**
 * What was begun in threads that were closed since, or is still on its way. It waits there for its writer alone: others may
 * sign in meanwhile.
 */
const left = new Map<string, CommentComposer>();

const keyOf = ({ type, id }: ThreadOwner) => `${userLogged()?.id} ${type} ${id}`;

/** Goes on with what was left in a thread, or begins anew. */
export function composerFor(owner: ThreadOwner): CommentComposer {
  const composer = left.get(keyOf(owner));
  return composer && unsent(composer.state) ? composer : new CommentComposer();
}

/** Counts something as being written until the returned function is called, and keeps it then, unless it was sent. */
export function holdUnsent(owner: ThreadOwner, composer: CommentComposer): () => void {
  const key = keyOf(owner);
  left.delete(key);
  unsentComments.add(composer);
  return () => {
    unsentComments.delete(composer);
    if (composer.rest()) left.set(key, composer);
  };
}
