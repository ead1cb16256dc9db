import { registerPlugin } from "@capacitor/core";

interface OwnFile {
  readonly path: string;
  /** The phone may clear the cache away. What its user wants to keep are data, which an iPhone calls documents. */
  readonly directory: "CACHE" | "DATA";
}

/** The phone's own files, as far as the app uses them. Data goes there as Base64. */
export const Filesystem = registerPlugin<{
  getUri(file: OwnFile): Promise<{ uri: string }>;
  writeFile(file: OwnFile & { data: string }): Promise<unknown>;
  appendFile(file: OwnFile & { data: string }): Promise<unknown>;
  deleteFile(file: OwnFile): Promise<unknown>;
  /** For the storage that all apps share; its own files need none. */
  requestPermissions(): Promise<{ publicStorage: string }>;
}>("Filesystem");
