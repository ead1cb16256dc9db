import { providerFamily } from "../../core/state/ViewModel.ts";
import { loadedObject } from "../things/loadedObject.ts";
import { postsAhead } from "./postsAhead.ts";

/** One post's page. */
export const postDetailProvider = providerFamily((postId: string) =>
  loadedObject("post", postId, (id) => postsAhead.take(id)),
);
