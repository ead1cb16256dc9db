import * as z from "zod/mini";
import { http } from "../../core/http.ts";
import { logError } from "../../core/log.ts";
import { preference } from "../../core/stores.ts";
import { PostBackground } from "./records.ts";

const cachedBackgrounds = preference("postBackground", z.array(PostBackground));

/** Keeps the server's backgrounds on the device, so that writing on one starts at once. */
export async function fetchBackground(): Promise<void> {
  try {
    const answer = z.array(PostBackground);
    cachedBackgrounds.set(await http.get("/api/frontend/post/background", { answer, shouldHandleException: false }));
  } catch (failure) {
    logError("Load background error", failure);
  }
}
