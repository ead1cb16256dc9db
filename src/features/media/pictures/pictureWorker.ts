import { NetworkException } from "../../../core/server/failures.ts";
import { drawPicture, type Drawing } from "./drawPicture.ts";

export interface Order {
  readonly file: Blob;
  readonly drawing: Drawing;
}

/** A failure's own class doesn't get through. */
export type Answer = { readonly picture: Blob } | { readonly failure: string; readonly isOffline: boolean };

onmessage = async ({ data: { file, drawing } }: MessageEvent<Order>) => {
  const answer: Answer = await drawPicture(file, drawing).then(
    (picture) => ({ picture }),
    (failure: unknown) => ({ failure: String(failure), isOffline: failure instanceof NetworkException }),
  );
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- only windows have one
  postMessage(answer);
};
