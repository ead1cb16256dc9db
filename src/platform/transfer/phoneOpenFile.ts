import { registerPlugin } from "@capacitor/core";
import type { FileViewerPlugin } from "@capacitor/file-viewer";
import { logError } from "../../core/log.ts";
import { platform } from "../platform.ts";
import { fileName } from "./fileName.ts";
import type { OpenedFile } from "./openFile.ts";
import { base64Of, Filesystem } from "./phoneFilesystem.ts";

const FileViewer = registerPlugin<FileViewerPlugin>("FileViewer");

const NO_APP = "OS-PLUG-FLVW-0010";

const pathOf = (uri: string): string => decodeURIComponent(uri.replace(/^file:\/\//, ""));

export async function openFile(content: Blob, name: string, ending: string): Promise<OpenedFile> {
  const data = await base64Of(content);
  const { uri: folder } = await Filesystem.getUri({ path: "", directory: "DATA" });
  const path = fileName(pathOf(folder).replace(/\/?$/, "/"), name, ending);
  const { uri } = await Filesystem.writeFile({ path, directory: "DATA", data });
  // An iPhone reads an address in it, which "#", "%" and emoji would break.
  return showFile(platform === "ios" ? uri : pathOf(uri));
}

/** Shows a file of the phone's in whatever app opens such files. */
export async function showFile(path: string): Promise<OpenedFile> {
  try {
    await FileViewer.openDocumentFromLocalPath({ path });
    return "opened";
  } catch (failure) {
    logError("The file didn't open", failure);
    return (failure as { code?: unknown }).code === NO_APP ? "no-app" : "failed";
  }
}
