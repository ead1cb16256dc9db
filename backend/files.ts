import { readFile } from "node:fs/promises";
import type { Call } from "./server.ts";

/** One of the files that lie beside the example data. */
export const readData = async (name: string) =>
  new Uint8Array(await readFile(new URL(`data/${name}`, import.meta.url)));

/** Sends a file, or the part of it that a player asks for. */
export function sendFile(call: Call, bytes: Uint8Array<ArrayBuffer>, type?: string): Response {
  const headers = { "Accept-Ranges": "bytes", ...(type && { "Content-Type": type }) };
  const range = /^bytes=(\d*)-(\d*)$/.exec(call.req.header("Range") ?? "");
  if (!range?.[1] && !range?.[2]) return call.body(bytes, 200, headers);
  const { length } = bytes;
  // Without a beginning it is the number of last bytes.
  const from = range[1] ? Number(range[1]) : Math.max(0, length - Number(range[2]));
  const to = range[1] && range[2] ? Math.min(Number(range[2]), length - 1) : length - 1;
  if (from > to) return call.body(null, 416, { "Content-Range": `bytes */${length}` });
  return call.body(bytes.slice(from, to + 1), 206, { ...headers, "Content-Range": `bytes ${from}-${to}/${length}` });
}
