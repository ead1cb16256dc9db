import { readAsAddress } from "../../core/files.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { readPhoto } from "./photoFiles.ts";

/** So many milliseconds a photo in it may take. One that doesn't come stays blank. */
const LONGEST_WAIT = 5000;

const isElsewhere = (url: string) => /^https?:/i.test(url) && new URL(url).host !== location.host;

/** Draws an element as a picture, also what of it is scrolled out of sight. */
export async function elementPhoto(element: HTMLElement, name: string): Promise<File> {
  const { domToBlob } = await import("modern-screenshot");
  const photo = await domToBlob(element, {
    type: "image/png",
    scale: 2,
    fetchFn: async (url) => isElsewhere(url) && readAsAddress(await withinTime(readPhoto(url), LONGEST_WAIT)),
  });
  return new File([photo], name, { type: photo.type });
}
