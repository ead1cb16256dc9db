import { registerPlugin } from "@capacitor/core";
import type { FileViewerPlugin } from "@capacitor/file-viewer";
import { readAsAddress } from "../../core/files.ts";
import { logError } from "../../core/log.ts";
import { fileName } from "./fileName.ts";
import type { OpenedFile } from "./openFile.ts";
import { Filesystem } from "./phoneFilesystem.ts";

const FileViewer = registerPlugin<FileViewerPlugin>("FileViewer");

const NO_APP = "OS-PLUG-FLVW-0010";

async function pathOf(path: string): Promise<string> {
  const { uri } = await Filesystem.getUri({ path, directory: "DATA" });
  return decodeURIComponent(uri.replace(/^file:\/\//, ""));
}

export async function openFile(content: Blob, name: string, ending: string): Promise<OpenedFile> {
  const folder = (await pathOf("")).replace(/\/?$/, "/");
  const file = fileName(folder, name, ending);
  const address = await readAsAddress(content);
  await Filesystem.writeFile({ path: file, directory: "DATA", data: address.slice(address.indexOf(",") + 1) });
  try {
    await FileViewer.openDocumentFromLocalPath({ path: folder + file });
    return "opened";
  } catch (failure) {
    logError("The file didn't open", failure);
    return (failure as { code?: unknown }).code === NO_APP ? "no-app" : "failed";
  }
}
