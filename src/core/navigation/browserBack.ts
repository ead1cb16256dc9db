import { navigator } from "./navigator.ts";

/** How many entries of ours the browser holds beneath the one it is at. It keeps them when the page is loaded again. */
const position = (): number => history.state?.steps ?? 0;

/**
 * Lets the browser's back button do what the phone's does, until the returned function is called. It needs an entry to
 * take back for each layer, and skips those that were added before anybody had touched the page, so a layer's entry
 * comes with the tap that opens it, or with the next one. Whatever closes a layer leaves its entry for the next: taking
 * one back takes a while, during which the user may have gone on.
 */
export function followBrowserBack(): () => void {
  const listening = new AbortController();
  let at = position();
  /** The entries that the browser still has, also when it has gone back from some. */
  let made = at;
  let wasTouched = false;
  let isLeaving = false;

  const settle = () => {
    const needed = navigator.snapshot().filter((layer) => !layer.leaving).length - 1;
    if (at >= needed) return;
    if (wasTouched) {
      while (at < needed) history.pushState({ steps: ++at }, "");
      made = at;
    } else if (at < made) {
      const to = Math.min(needed, made);
      history.go(to - at);
      at = to;
    }
  };

  const touch = () => {
    wasTouched = true;
    setTimeout(settle); // what opened by itself before
  };

  /** First to our first entry: a tab without anything before it can then be closed by the next step back. */
  const leave = () => {
    isLeaving = at > 0;
    history.go(isLeaving ? -at : -1);
  };

  const move = async () => {
    const before = at;
    at = position();
    if (isLeaving) {
      isLeaving = false;
      history.back();
    } else if (at < before) {
      wasTouched = false;
      setTimeout(settle); // the page may have asked whether to leave it, and that question can be taken back as well
      if (!(await navigator.back())) leave();
    }
  };

  const unwatch = navigator.watch(() => queueMicrotask(settle));
  const { signal } = listening;
  addEventListener("click", touch, { capture: true, signal });
  addEventListener("keydown", ({ key }) => key === "Enter" && touch(), { capture: true, signal });
  addEventListener("popstate", () => void move(), { signal });
  return () => {
    unwatch();
    listening.abort();
  };
}
