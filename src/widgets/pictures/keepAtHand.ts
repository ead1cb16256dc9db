/** So many pictures: some hundred posts' worth, of a few megabytes. */
const MOST = 200;

/** By their addresses, the latest last. */
const atHand = new Map<string, HTMLImageElement>();

/**
 * Keeps a picture from the network in memory after it went from the page. Who scrolls back sees it at once, and a browser
 * doesn't have to clear away photos while somebody scrolls on.
 */
export function keepAtHand({ currentSrc: url }: HTMLImageElement): void {
  if (!url.startsWith("http")) return;
  const picture = atHand.get(url) ?? new Image();
  if (!picture.src) picture.src = url;
  atHand.delete(url);
  atHand.set(url, picture);
  if (atHand.size > MOST) atHand.delete(atHand.keys().next().value!);
}
