import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { send } from "./transport.ts";

/** A browser's own, as far as an upload needs it. The test is the network. */
class Upload {
  static last: Upload;
  readonly upload: { onprogress?: (event: object) => void } = {};
  readonly status = 200;
  readonly responseText = "{}";
  onprogress?: () => void;
  onload?: () => void;
  onabort?: () => void;
  onloadend?: () => void;
  open(): void {}
  setRequestHeader(): void {}
  getResponseHeader(): string {
    return "application/json";
  }
  send(): void {
    Upload.last = this;
  }
  abort(): void {
    this.onabort?.();
    this.onloadend?.();
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("XMLHttpRequest", Upload);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const start = (body: string | FormData, onProgress?: (sent: number) => void) =>
  send({ method: "POST", url: "/", headers: {}, body, onProgress });

test.each([
  ["a form", new FormData()],
  ["a photo as text", '{"photoBase64":"data:image/jpeg;base64,/9j/"}'],
])("%s takes as long to be sent as it moves, and tells how far it is", async (_, body) => {
  const progress: number[] = [];
  const answer = start(body, (sent) => progress.push(sent));
  for (const loaded of [1, 2, 3, 4]) {
    await vi.advanceTimersByTimeAsync(25_000);
    Upload.last.upload.onprogress!({ loaded, total: 4 });
  }
  await vi.advanceTimersByTimeAsync(25_000);
  Upload.last.onprogress!();
  await vi.advanceTimersByTimeAsync(25_000);
  Upload.last.onload!();
  await expect(answer).resolves.toMatchObject({ status: 200, text: "{}" });
  expect(progress).toEqual([0.25, 0.5, 0.75, 1]);
});

test("an upload that stands still fails", async () => {
  const answer = start(new FormData());
  const failed = expect(answer).rejects.toThrow("stopped");
  await vi.advanceTimersByTimeAsync(35_000);
  await failed;
});

test("an answer takes as long to come as it moves", async () => {
  let coming: ReadableStreamDefaultController<Uint8Array>;
  const fetched = async (_: string, { signal }: RequestInit) => {
    const body = new ReadableStream<Uint8Array>({ start: (controller) => void (coming = controller) });
    signal!.addEventListener("abort", () => coming.error(new Error("stopped")));
    return new Response(body, { headers: { "Content-Type": "application/json" } });
  };
  vi.stubGlobal("fetch", fetched);
  const answer = send({ method: "GET", url: "/", headers: {}, body: undefined });
  for (const part of ["[1", ",2", "]"]) {
    await vi.advanceTimersByTimeAsync(25_000);
    coming!.enqueue(new TextEncoder().encode(part));
  }
  await vi.advanceTimersByTimeAsync(25_000);
  coming!.close();
  await expect(answer).resolves.toMatchObject({ status: 200, text: "[1,2]" });

  const cutOff = send({ method: "GET", url: "/", headers: {}, body: undefined });
  const failed = expect(cutOff).rejects.toThrow("stopped");
  await vi.advanceTimersByTimeAsync(35_000);
  await failed;
});
