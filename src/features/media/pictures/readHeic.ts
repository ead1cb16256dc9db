import createLibrary from "libheif-js/libheif-wasm/libheif-bundle.mjs";

const library = createLibrary();
let decoder: InstanceType<typeof library.HeifDecoder> | undefined;

/** Unpacks a HEIC picture where the browser can't. */
export async function readHeic(file: Blob): Promise<ImageBitmap> {
  await library.ready;
  decoder ??= new library.HeifDecoder(); // lets go of the last file when it gets the next
  const pictures = decoder.decode(await file.arrayBuffer());
  const picture = pictures.find((each) => each.is_primary()) ?? pictures[0];
  if (!picture) throw new Error("The file holds no picture");
  const dots = new ImageData(picture.get_width(), picture.get_height());
  await new Promise<void>((resolve, reject) =>
    picture.display(dots, (done) => (done ? resolve() : reject(new Error("The picture can't be unpacked")))),
  );
  for (const each of pictures) each.free();
  return createImageBitmap(dots);
}
