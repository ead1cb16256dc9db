/** Pictures that are there so many milliseconds after the app began belong to its first page, which shows at once. */
const OPENING = 2000;

/** So many milliseconds an empty box can stand there before anybody notices. */
const UNNOTICED = 100;

/** So many milliseconds after its last step a list has come to rest. */
const RESTS_AFTER = 150;

/** Addresses of pictures that were there once: from a cache or in a row that is drawn again, they don't come anew. */
const known = new Set<string>();

let lastScroll = -Infinity;
globalThis.document?.addEventListener("scroll", () => (lastScroll = performance.now()), {
  capture: true,
  passive: true,
});

/** Then every fade would cost a frame, and nobody sees it. */
const isScrolling = () => performance.now() - lastScroll < RESTS_AFTER;

const isCalm = () => matchMedia("(prefers-reduced-motion: reduce)").matches;

/**
 * Lets a picture that keeps its reader waiting fade in, instead of taking the place of its grey box with a jerk. Until it
 * is whole, only the box shows.
 */
export function fadeIn(image: HTMLImageElement | null): void {
  if (!image || isScrolling()) return;
  const url = image.getAttribute("src");
  if (!url || image.complete || known.has(url) || isCalm()) return;
  const begun = performance.now();
  image.style.objectPosition = "200vw";
  const show = () => {
    known.add(image.getAttribute("src")!);
    image.style.objectPosition = "";
    const now = performance.now();
    if (now < OPENING || now - begun < UNNOTICED || isScrolling()) return;
    image.animate({ opacity: [0, 1] }, { duration: 150, easing: "ease-out" });
  };
  // Also what is shown in its place when it doesn't arrive.
  image.addEventListener("load", show, { once: true });
}
