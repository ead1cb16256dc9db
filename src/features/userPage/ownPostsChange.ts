import { Broadcast } from "../../core/state/Broadcast.ts";

/**
 * Posts of the signed-in user were made, changed or taken away on the server by something else that they did, such as
 * choosing a new photo of themselves. Whoever lists them asks for them anew.
 */
export const ownPostsChange = new Broadcast<void>();
