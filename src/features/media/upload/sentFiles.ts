import type { Sign } from "../../things/makeOnce.ts";

interface Medium {
  readonly id: string;
}

/** What the server called each file, as often as it was sent; nothing where it didn't say. */
const sent = new WeakMap<File, Set<string | undefined>>();

export const keepSent = (file: File, id: string | undefined): void =>
  void sent.set(file, new Set(sent.get(file)).add(id));

export const isOf = (file: File, { id }: Medium): boolean => sent.get(file)?.has(id) === true;

/** Nobody can tell it from others of the same number. */
export const isNameless = (file: File): boolean => sent.get(file)?.has(undefined) === true;

/**
 * For who edits what they have sent with other photos `before`: the new ones, and those of the server that stay. All that
 * came or went there since is left as it is.
 */
export function photosSince<Known extends Medium>(
  before: readonly File[] = [],
  now: readonly File[] = [],
  medias: readonly Known[] | null = [],
): { readonly images: readonly File[]; readonly medias: readonly Known[] } {
  const removed = before.filter((file) => !now.includes(file));
  return {
    images: now.filter((file) => !before.includes(file)),
    medias: (medias ?? []).filter((medium) => !removed.some((file) => isOf(file, medium))),
  };
}

/** What tells that something was made with these files: the ids that they got, or else no more than their number. */
export function signOfFiles(files: readonly File[], medias: readonly Medium[] | null | undefined): Sign | undefined {
  if (!medias?.length) return undefined;
  if (medias.some((medium) => files.some((file) => isOf(file, medium)))) return "own";
  return files.filter(isNameless).length === medias.length ? "looks" : undefined;
}

/** The same for what says something as well, given what its words tell. They may have changed since it was sent. */
export function signWithFiles(
  words: Sign | undefined,
  files: readonly File[] = [],
  medias?: readonly Medium[] | null,
): Sign | undefined {
  const sign = signOfFiles(files, medias);
  if (words === "own" || sign === "own") return "own";
  const hasPhotos = files.length > 0 || !!medias?.length;
  return words && hasPhotos ? (sign ?? "looks") : words;
}
