import { registerPlugin } from "@capacitor/core";

interface CachedFile {
  readonly path: string;
  readonly directory: "CACHE";
}

/** The phone's own files, as far as the app uses them. Data goes there as Base64. */
export const Filesystem = registerPlugin<{
  getUri(file: CachedFile): Promise<{ uri: string }>;
  writeFile(file: CachedFile & { data: string }): Promise<unknown>;
  appendFile(file: CachedFile & { data: string }): Promise<unknown>;
  deleteFile(file: CachedFile): Promise<unknown>;
  /** For the storage that all apps share; its own files need none. */
  requestPermissions(): Promise<{ publicStorage: string }>;
}>("Filesystem");
