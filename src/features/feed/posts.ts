import { Records } from "../../core/state/Records.ts";
import type { PostInfo } from "./records.ts";

/** The newest version of every post. */
export const posts = new Records<PostInfo>({
  holds: ["owner", "donateTarget", "medias"],
  gone: ({ nbComment }) => (nbComment === 0 ? ["lastComment"] : []),
});
