import { AskedAhead } from "../../core/state/AskedAhead.ts";
import { PostClient } from "./PostClient.ts";

export const postsAhead = new AskedAhead(PostClient.getPost);
