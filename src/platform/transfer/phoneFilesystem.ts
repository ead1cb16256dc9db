import { registerPlugin } from "@capacitor/core";
import { readAsAddress } from "../../core/files.ts";

interface OwnFile {
  readonly path: string;
  /** The phone may clear the cache away. What its user wants to keep are data, which an iPhone calls documents. */
  readonly directory: "CACHE" | "DATA";
}

/** The phone's own files, as far as the app uses them. Data goes there as `base64Of` gives it. */
export const Filesystem = registerPlugin<{
  getUri(file: OwnFile): Promise<{ uri: string }>;
  /** Makes its folder too, if that is wished. */
  writeFile(file: OwnFile & { data: string; recursive?: boolean }): Promise<{ uri: string }>;
  appendFile(file: OwnFile & { data: string }): Promise<unknown>;
  deleteFile(file: OwnFile): Promise<unknown>;
  rename(file: { from: string; directory: "CACHE"; to: string }): Promise<unknown>;
}>("Filesystem");

export async function base64Of(content: Blob): Promise<string> {
  const address = await readAsAddress(content);
  return address.slice(address.indexOf(",") + 1);
}
