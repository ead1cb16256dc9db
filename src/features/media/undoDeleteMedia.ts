import type { Media } from "../../core/records/media.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";

/** A deleted photo is back at its place in the list. */
export const undoDeleteMedia = new Broadcast<{ readonly media: Media; readonly index: number }>();
