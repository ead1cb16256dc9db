/** The server takes no larger one. */
const LARGEST = 200 * 2 ** 20;

export class FileTooLarge extends Error {}

/** Fails when a file is too large to be sent, so that it isn't even read. */
export function checkSize(size: number): void {
  if (size > LARGEST) throw new FileTooLarge(`${size} bytes`);
}

export function getFileNameFromPath(path: string): string {
  return path.slice(path.lastIndexOf("/") + 1);
}

/** What the file of a web address is called. It names no folder, however the address writes its slashes. */
export function getFileNameFromAddress({ pathname }: URL): string {
  try {
    return getFileNameFromPath(decodeURIComponent(pathname));
  } catch {
    return getFileNameFromPath(pathname); // a lone "%"
  }
}

/** The content as an address: Base64 after its type. So the server takes a picture inside a record. */
export const readAsAddress = (file: Blob): Promise<string> =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error ?? new Error("The file can't be read"));
    reader.readAsDataURL(file);
  });
