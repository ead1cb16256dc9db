import { withoutTurns } from "../formats/isolated.ts";

/** Not one on a tab that is covered. A bar that makes way while one scrolls still names its page. */
const HEADING = "h1:not([inert]:not(header) *)";

/** Tells what a page is called: what its first heading says, also when that comes late or changes. */
export function followName(page: HTMLElement, tell: (name: string) => void): () => void {
  const observer = new MutationObserver(look);

  function look(): void {
    const heading = page.querySelector(HEADING);
    observer.disconnect();
    observer.observe(heading ?? page, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ["inert"],
    });
    // Only what it lies in can take it away: nobody listens to the lists below, which have to scroll smoothly.
    for (let around = heading?.parentElement; around && page.contains(around); around = around.parentElement)
      observer.observe(around, { childList: true, attributeFilter: ["inert"] });
    const name = withoutTurns(heading?.textContent ?? "").trim() || heading?.querySelector("img")?.alt;
    if (name) tell(name);
  }

  look();
  return () => observer.disconnect();
}
