/** So many photos are kept. Each server shows the same ones, so that a test needn't wait for what another has seen. */
const KEPT = 3000;

type Photo = Uint8Array<ArrayBuffer>;

const photos = new Map<string, Promise<Photo>>();

/** Makes a photo once, by its name. */
export function keepPhoto(name: string, make: () => Promise<Photo>): Promise<Photo> {
  const photo = photos.get(name) ?? make();
  photos.set(name, photo);
  photo.catch(() => photos.delete(name));
  if (photos.size > KEPT) photos.delete(photos.keys().next().value!);
  return photo;
}

/** Makes a photo of a drawing, which a browser would draw anew while it scrolls, as it never has to with photos. */
export const develop = (drawing: string): Promise<Photo> =>
  keepPhoto(drawing, async () => {
    const { default: sharp } = await import("sharp");
    return new Uint8Array(await sharp(Buffer.from(drawing)).jpeg().toBuffer());
  });
