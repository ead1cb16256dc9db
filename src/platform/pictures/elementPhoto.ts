/** Draws an element as a picture, also what of it is scrolled out of sight. */
export async function elementPhoto(element: HTMLElement, name: string): Promise<File> {
  const { domToBlob } = await import("modern-screenshot");
  const photo = await domToBlob(element, { type: "image/png", scale: 2 });
  return new File([photo], name, { type: photo.type });
}
