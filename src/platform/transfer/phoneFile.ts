import { getFileNameFromAddress } from "../../core/files.ts";

/** A file of the phone, from the address that the phone's shell gives the page for it. */
export async function readPhoneFile(address: string, type?: string): Promise<File> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file can't be read: ${answer.status}`);
  const content = await answer.blob();
  const name = getFileNameFromAddress(new URL(address, location.href));
  return new File([content], name, { type: type ?? content.type });
}
