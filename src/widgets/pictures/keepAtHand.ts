/** So many photos: some hundred posts' worth, of a few megabytes. */
const MOST = 100;

/** So many pixels. Faces and the like are small, and quickly there again. */
const NARROWEST = 300;

/** By their addresses, the latest last. */
const atHand = new Map<string, HTMLImageElement>();

/**
 * Keeps a photo from the network in memory after it went from the page. Who scrolls back sees it at once, and a browser
 * doesn't have to clear away photos while somebody scrolls on.
 */
export function keepAtHand({ currentSrc: url, naturalWidth }: HTMLImageElement): void {
  if (!url.startsWith("http") || naturalWidth < NARROWEST) return;
  const photo = atHand.get(url) ?? new Image();
  if (!photo.src) photo.src = url;
  atHand.delete(url);
  atHand.set(url, photo);
  if (atHand.size > MOST) atHand.delete(atHand.keys().next().value!);
}
