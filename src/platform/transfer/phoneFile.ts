import { getFileNameFromAddress } from "../../core/files.ts";

/** A file of the phone, from the address that the phone's shell gives the page for it. */
export async function readPhoneFile(
  address: string,
  type?: string,
  name = getFileNameFromAddress(new URL(address, location.href)),
): Promise<File> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file can't be read: ${answer.status}`);
  const content = await answer.blob();
  return new File([content], name, { type: type ?? content.type });
}
