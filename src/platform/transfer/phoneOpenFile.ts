import { registerPlugin } from "@capacitor/core";
import type { FileViewerPlugin } from "@capacitor/file-viewer";
import { logError } from "../../core/log.ts";
import { fileName } from "./fileName.ts";
import type { OpenedFile } from "./openFile.ts";
import { base64Of, Filesystem } from "./phoneFilesystem.ts";

const FileViewer = registerPlugin<FileViewerPlugin>("FileViewer");

const NO_APP = "OS-PLUG-FLVW-0010";

async function pathOf(path: string): Promise<string> {
  const { uri } = await Filesystem.getUri({ path, directory: "DATA" });
  return decodeURIComponent(uri.replace(/^file:\/\//, ""));
}

export async function openFile(content: Blob, name: string, ending: string): Promise<OpenedFile> {
  const folder = (await pathOf("")).replace(/\/?$/, "/");
  const file = fileName(folder, name, ending);
  await Filesystem.writeFile({ path: file, directory: "DATA", data: await base64Of(content) });
  try {
    await FileViewer.openDocumentFromLocalPath({ path: folder + file });
    return "opened";
  } catch (failure) {
    logError("The file didn't open", failure);
    return (failure as { code?: unknown }).code === NO_APP ? "no-app" : "failed";
  }
}
