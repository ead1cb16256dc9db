import { userLogged } from "../profile/UserProfileViewModel.ts";
import { unsent, type CommentComposer, type Unsent } from "./CommentComposer.ts";
import type { ThreadOwner } from "./routes.ts";
import { unsentComments } from "./unsentComments.ts";

/** What was begun in threads that were closed since. It waits there for its writer alone: others may sign in meanwhile. */
const left = new Map<string, Unsent>();

const keyOf = ({ type, id }: ThreadOwner) => `${userLogged()?.id} ${type} ${id}`;

export const leftUnsent = (owner: ThreadOwner): Unsent | undefined => left.get(keyOf(owner));

/** Counts something as being written until the returned function is called, and keeps it then, unless it was sent. */
export function holdUnsent(owner: ThreadOwner, composer: CommentComposer): () => void {
  const key = keyOf(owner);
  left.delete(key);
  unsentComments.add(composer);
  return () => {
    unsentComments.delete(composer);
    const state = unsent(composer.state);
    if (state) left.set(key, { state, writeOnce: composer.writeOnce });
  };
}
