// What unit tests need besides Vitest.
import { afterAll, vi } from "vitest";

/** A busy machine may take longer for a single answer than the one second that Vitest waits by itself. */
const LONGEST_WAIT = 15_000;
const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options = LONGEST_WAIT) => waitFor(check, options);
vi.waitUntil = (check, options = LONGEST_WAIT) => waitUntil(check, options);

/** Node reads files as well, but not as addresses. */
class FileReader {
  /** @param {Blob} file */
  async readAsDataURL(file) {
    const content = Buffer.from(await file.arrayBuffer()).toString("base64");
    this.result = `data:${file.type};base64,${content}`;
    this.onload();
  }
}
Object.assign(globalThis, { FileReader });

/** Node unpacks no pictures: to tests, whatever begins like one is sound. */
Object.assign(globalThis, { createImageBitmap: async () => ({ close() {} }) });

// What still goes on when a file's tests have ended may log no more: its worker is about to close, which would count as an
// error.
afterAll(async () => {
  for (const method of ["log", "info", "warn", "error"]) console[method] = () => {};
  await new Promise((resolve) => setTimeout(resolve, 20));
});
