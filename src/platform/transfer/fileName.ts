/** So long may the whole path of a file be. */
const LONGEST_PATH = 255;

/** What a file's name can't hold on one device or another. */
const IMPOSSIBLE = /[\\/:*?"<>|\p{Cc}]/gu;

/** What a file can be called in a folder, whose own path ends with a slash. */
export function fileName(folder: string, name: string, ending: string): string {
  const room = LONGEST_PATH - folder.length - ending.length;
  const kept = name.replace(IMPOSSIBLE, "_").slice(0, room);
  return kept.replace(/[\uD800-\uDBFF]$/, "") + ending; // never half an emoji
}
