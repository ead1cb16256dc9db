import { logError } from "../../../core/log.ts";
import { preference } from "../../../core/preferences.ts";
import * as s from "../../../core/schema.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { PostBackground } from "../../feed/records.ts";

const cachedBackgrounds = preference("postBackground", s.listOf(PostBackground));

/** The backgrounds as the device has kept them, so that writing on one starts at once. */
export const getListPostBackgroundFromCache = (): PostBackground[] | undefined => cachedBackgrounds.get();

/** Asks the server for the backgrounds and keeps them for the next time. */
export async function loadBackgrounds(): Promise<PostBackground[]> {
  const backgrounds = await PostClient.loadListPostBackground();
  cachedBackgrounds.set(backgrounds);
  return backgrounds;
}

/** The same ahead of their first use. What is kept stays when it fails. */
export async function fetchBackground(): Promise<void> {
  try {
    await loadBackgrounds();
  } catch (failure) {
    logError("Load background error", failure);
  }
}
