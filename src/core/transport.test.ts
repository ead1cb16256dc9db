/*
 * Sends a request through `send` to a stubbed `fetch` whose body the test feeds by hand, and moves
 * fake time between the pieces.
 */
import { afterEach, expect, test, vi } from "vitest";
import { send } from "./transport.ts";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const request = { method: "GET", url: "http://localhost/", headers: {}, body: undefined };

/** A server that has begun to answer and sends the rest as it is told. */
function slowServer() {
  let answer!: ReadableStreamDefaultController<Uint8Array>;
  // `start` runs within the constructor, so `answer` is set before the function returns it.
  const body = new ReadableStream<Uint8Array>({ start: (controller) => void (answer = controller) });
  vi.stubGlobal("fetch", async (_url: string, { signal }: { signal: AbortSignal }) => {
    // The stub has to break its own body off when the request is aborted, as a real `fetch` does.
    signal.addEventListener("abort", () => answer.error(new Error("stopped")));
    return new Response(body);
  });
  return answer;
}

test("an answer may come slowly, but not stand still", async () => {
  vi.useFakeTimers();
  const answer = slowServer();
  const sent = send(request);
  // Cut within a letter, as a network does.
  for (const byte of new TextEncoder().encode("Đủ")) {
    // Five bytes at 20 seconds each make 100 seconds in all, yet no single silence reaches the 30
    // that end the second request.
    await vi.advanceTimersByTimeAsync(20_000);
    answer.enqueue(Uint8Array.of(byte));
  }
  answer.close();
  expect(await sent).toEqual({ status: 200, text: "Đủ" });

  slowServer();
  // The expectation is attached before time moves on, or the rejection would come while nobody
  // handles it.
  const standing = expect(send(request)).rejects.toThrow("stopped");
  await vi.advanceTimersByTimeAsync(30_000);
  await standing;
});
