import { isPhone } from "../platform.ts";
import { fileName } from "./fileName.ts";
import { keepFile } from "./keepFile.ts";

export type OpenedFile = "opened" | "no-app" | "failed";

/** Keeps a file on the device, and shows it in whatever app opens such files. In a browser its user does that. */
export async function openFile(content: Blob, name: string, ending: string): Promise<OpenedFile> {
  if (isPhone) return (await import("./phoneOpenFile.ts")).openFile(content, name, ending);
  keepFile(new File([content], fileName("", name, ending), { type: content.type }));
  return "opened";
}
