const PICTURE_TYPES: Readonly<Record<string, string>> = {
  gif: "image/gif",
  heic: "image/heic",
  heif: "image/heic",
  jpeg: "image/jpeg",
  jpg: "image/jpeg",
  png: "image/png",
  webp: "image/webp",
};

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

/** What kind of picture a file is: by the type that it tells, else by its name's ending. */
export function pictureType({ type, name }: Pick<File, "type" | "name">): string | undefined {
  const [family, told] = type.toLowerCase().split("/");
  const ending = name.slice(name.lastIndexOf(".") + 1).toLowerCase();
  return PICTURE_TYPES[(family === "image" && told) || ending];
}

/** The content as an address: Base64 after its type. */
export const readAsAddress = (file: Blob): Promise<string> =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error ?? new Error("The file can't be read"));
    reader.readAsDataURL(file);
  });

/**
 * A file as the server takes it inside a record: Base64 after its type, or alone when the type isn't known. Pictures
 * in the HEIC format are made JPEG first; what does that is large, so callers that can get such pictures pass it in.
 */
export async function convertFileToBase64(file: File, heicToJpeg: (heic: Blob) => Promise<Blob>): Promise<string> {
  const type = pictureType(file);
  if (type === "image/heic") return readAsAddress(new Blob([await heicToJpeg(file)], { type: "image/jpeg" }));
  const text = await readAsAddress(new Blob([file], { type: type ?? "" }));
  return type ? text : text.slice(text.indexOf(",") + 1);
}
