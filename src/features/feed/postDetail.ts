import { providerFamily } from "../../core/state/ViewModel.ts";
import { loadedObject } from "../things/loadedObject.ts";
import { PostClient } from "./PostClient.ts";

/** One post's page. */
export const postDetailProvider = providerFamily((postId: string) => loadedObject("post", postId, PostClient.getPost));
