import type { CreateVideoPostModel } from "./PostVideoPostViewModel.ts";

/** How much of a post has reached the server, from 0 to 1; nothing while that can't be told. */
export function getProgressValue({ mediaUploadObjects }: CreateVideoPostModel): number | undefined {
  const files = mediaUploadObjects.flatMap(({ video, thumbnail }) => [video, thumbnail]);
  if (files.every(({ progress }) => progress === undefined)) return undefined;
  const percent = files.reduce((sum, { progress = 0 }) => sum + progress, 0) / files.length;
  return percent < 100 ? percent / 100 : undefined;
}
