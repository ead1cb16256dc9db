import { ratioText } from "../../../core/records/media.ts";
import { OutdatedException } from "../../../core/server/failures.ts";
import { getTokenInfo, whenSessionChanges } from "../../../core/server/session.ts";
import type { UploadType } from "../enumerations.ts";
import { MediaClient } from "../MediaClient.ts";

interface QueuedUpload {
  readonly sessionId: string;
  readonly type: UploadType;
  readonly file: File;
  /** The video that a cover belongs to. */
  readonly mediaId?: string;
  /** A picture's width divided by its height. */
  readonly ratio?: number;
  /** Tells which part of the file has been sent, from 0 to 1. */
  readonly onProgress?: (sent: number) => void;
}

interface Session {
  readonly end: AbortController;
  last: Promise<unknown>;
}

const sessions = new Map<string, Session>();

function sessionOf(id: string): Session {
  const session = sessions.get(id) ?? { end: new AbortController(), last: Promise.resolve() };
  sessions.set(id, session);
  return session;
}

/**
 * Files that reach the server while the user goes on. Whoever sends one gets its progress and its result, whatever
 * screens close meanwhile; no dialog tells a failure. The files of a session follow each other in order. After one that
 * fails the session takes no more: trying again needs a new one. All uploads end when somebody signs out.
 */
export const uploadQueue = {
  /** Gives the id that the server knows the file by. */
  async upload({ sessionId, type, file, mediaId, ratio, onProgress }: QueuedUpload): Promise<string> {
    if (!getTokenInfo()) throw new OutdatedException("Nobody is signed in who could upload", true);
    const session = sessionOf(sessionId);
    const query = { ...(mediaId && { mediaId }), ...(ratio && { ratio: ratioText(ratio) }) };
    const options = { query, signal: session.end.signal, ...(onProgress && { onProgress }) };
    const sent = session.last.then(() => MediaClient.uploadInBackground(sessionId, type, file, options));
    session.last = sent;
    return sent;
  },

  /** Gives up all that is still to be sent in a session. Whoever waits for it gets a failure that counts as told. */
  cancel(sessionId: string): void {
    sessionOf(sessionId).end.abort();
  },
};

whenSessionChanges(() => {
  for (const { end } of sessions.values()) end.abort();
  sessions.clear();
});
