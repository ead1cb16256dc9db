import type { Sign } from "../../../core/server/makeOnce.ts";
import { whenSessionChanges } from "../../../core/server/session.ts";

/** By upload session, what the server calls the files that were sent in it; nothing for one that it gave no id. */
const sent = new Map<string, readonly (string | undefined)[]>();
whenSessionChanges(() => sent.clear());

export function keepSent(sessionId: string, id: string | undefined): void {
  sent.set(sessionId, [...(sent.get(sessionId) ?? []), id]);
}

/** What tells that something was made with the files of an upload session: their ids, or else no more than their number. */
export function signOfFiles(
  sessionId: string | undefined,
  medias: readonly { readonly id: string }[] | null | undefined,
): Sign | undefined {
  const files = (sessionId !== undefined && sent.get(sessionId)) || [];
  const ids = medias?.map(({ id }) => id) ?? [];
  if (files.length === 0 || files.length !== ids.length) return undefined;
  if (files.includes(undefined)) return "looks";
  return ids.every((id) => files.includes(id)) ? "own" : undefined;
}
