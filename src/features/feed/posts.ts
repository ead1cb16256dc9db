import { Records } from "../../core/state/Records.ts";
import type { PostInfo } from "./records.ts";

/** The newest version of every post. */
export const posts = new Records<PostInfo>();
