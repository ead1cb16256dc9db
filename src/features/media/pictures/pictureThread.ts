import { NetworkException } from "../../../core/server/failures.ts";
import type { Drawing } from "./drawPicture.ts";
import type { Answer, Order } from "./pictureWorker.ts";

/** After so long without work the thread ends, and with it whatever memory it holds. */
const REST = 30_000;

let thread: Worker | undefined;
let resting: ReturnType<typeof setTimeout> | undefined;
let last: Promise<unknown> = Promise.resolve();

function endThread(): void {
  thread?.terminate();
  thread = undefined;
}

async function drawThere(order: Order): Promise<Blob> {
  // There a thread can't draw.
  if (typeof OffscreenCanvas === "undefined") {
    const { drawPicture } = await import("./drawPicture.ts");
    return drawPicture(order.file, order.drawing);
  }
  clearTimeout(resting);
  const worker = (thread ??= new Worker(new URL("./pictureWorker.ts", import.meta.url), { type: "module" }));
  try {
    const answer = await new Promise<Answer>((resolve, reject) => {
      worker.onmessage = ({ data }: MessageEvent<Answer>) => resolve(data);
      worker.onerror = () => reject(new NetworkException("The code for pictures didn't arrive", false));
      // oxlint-disable-next-line unicorn/require-post-message-target-origin -- only windows have one
      worker.postMessage(order);
    });
    if ("picture" in answer) return answer.picture;
    throw answer.isOffline ? new NetworkException(answer.failure, false) : new Error(answer.failure);
  } catch (failure) {
    // What could not be loaded would be missing in it for good.
    if (failure instanceof NetworkException) endThread();
    throw failure;
  } finally {
    resting = setTimeout(endThread, REST);
  }
}

/**
 * Draws a picture anew beside the app's own thread, one at a time: an unpacked photo takes up to 50 MB. One that nobody
 * waits for any more holds up no other.
 */
export function draw(file: Blob, drawing: Drawing, signal?: AbortSignal): Promise<Blob> {
  const work = last.then(() => {
    signal?.throwIfAborted();
    return drawThere({ file, drawing });
  });
  last = work.catch(() => {});
  return work;
}
