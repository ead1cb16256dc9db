export type PictureFormat = "jpeg" | "png" | "heic";

/** How the files begin, from the given byte on. HEIC names its kind behind a mark that films share. */
const BEGINNINGS: readonly (readonly [PictureFormat, from: number, RegExp])[] = [
  ["jpeg", 0, /^\xff\xd8\xff/],
  ["png", 0, /^\x89PNG/],
  ["heic", 4, /^ftyp(hei[cxms]|hev[cxms]|mif1|msf1)/],
];

/** What a picture is by its content, whatever its name says; nothing when the app doesn't take it. */
export async function pictureFormat(file: Blob): Promise<PictureFormat | undefined> {
  const bytes = new Uint8Array(await file.slice(0, 12).arrayBuffer());
  const text = String.fromCharCode(...bytes);
  return BEGINNINGS.find(([, from, beginning]) => beginning.test(text.slice(from)))?.[0];
}

/** Whether a file is a picture that the app takes. One that is gone from the device is none. */
export const isValidImageFormat = (file: Blob): Promise<boolean> =>
  pictureFormat(file).then(
    (format) => format !== undefined,
    () => false,
  );

/** The largest picture that the server takes, in megabytes of 1024 × 1024 bytes. */
export const LARGEST_PICTURE = 15;

export const isImageOversize = ({ size }: Blob): boolean => size > LARGEST_PICTURE * 2 ** 20;
