interface Missed {
  readonly url: string;
  /** What shows in its place. */
  readonly fallback: string;
}

const missed = new WeakMap<HTMLImageElement, Missed>();

/** Shows something else in the place of a picture that didn't arrive, until there is a connection again. */
export function missPicture(image: HTMLImageElement, fallback: string): void {
  const url = image.getAttribute("src");
  if (!url || url === fallback) return;
  const before = missed.get(image);
  image.dataset.missed = "";
  missed.set(image, { url: before?.fallback === url ? before.url : url, fallback });
  image.src = fallback;
}

globalThis.document?.defaultView?.addEventListener("online", () => {
  for (const image of document.images) {
    const picture = missed.get(image);
    // Meanwhile it may have been given another picture.
    if (!picture || image.getAttribute("src") !== picture.fallback) continue;
    delete image.dataset.missed;
    image.src = picture.url;
  }
});
