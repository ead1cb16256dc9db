import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FileTooLarge } from "../../core/files.ts";
import { readPhoneFile } from "./phoneFile.ts";

const phone = vi.hoisted(() => ({ platform: "ios" }));
vi.mock("../platform.ts", () => phone);

const LARGEST = 200 * 2 ** 20;
const address = "capacitor://localhost/_capacitor_file_/tmp/bi%E1%BB%83n.mov";

beforeEach(() => vi.stubGlobal("location", new URL("capacitor://localhost/")));
afterEach(() => vi.unstubAllGlobals());

test("an iPhone's file is read piece by piece, up to its end and no further", async () => {
  const content = Uint8Array.from({ length: 9 * 2 ** 20 }, (_, index) => index % 251);
  const ranges: string[] = [];
  vi.stubGlobal("fetch", async (_: string, { headers }: { headers: { Range: string } }) => {
    ranges.push(headers.Range);
    const [from, to] = headers.Range.slice("bytes=".length).split("-").map(Number) as [number, number];
    return new Response(content.slice(from, to + 1), {
      status: 206,
      headers: { "Content-Type": "video/quicktime", "Content-Range": `bytes ${from}-${to}/${content.length}` },
    });
  });
  const file = await readPhoneFile(address);
  expect([file.name, file.type, file.size]).toEqual(["biển.mov", "video/quicktime", content.length]);
  expect(Buffer.from(await file.arrayBuffer()).equals(content)).toBe(true);
  expect(ranges).toHaveLength(3);
});

test("200 MB are read, and of one byte more none", async () => {
  phone.platform = "android";
  const cancelled = vi.fn();
  const give = (size: number) =>
    vi.stubGlobal("fetch", async () => {
      const body = new ReadableStream({ pull: (stream) => stream.close(), cancel: cancelled }, { highWaterMark: 0 });
      return new Response(body, { headers: { "Content-Length": String(size) } });
    });
  give(LARGEST);
  await readPhoneFile(address);
  give(LARGEST + 1);
  await expect(readPhoneFile(address)).rejects.toThrow(FileTooLarge);
  expect(cancelled).toHaveBeenCalledOnce();
});
