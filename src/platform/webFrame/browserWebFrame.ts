import type { OpenWebFrame } from "./webFrame.ts";

/** A browser hides what happens in a frame. Pages of the stand-in server tell where they are. */
function tellsAddress(data: unknown): data is { address: string } {
  return typeof data === "object" && data !== null && "address" in data && typeof data.address === "string";
}

export const openWebFrame: OpenWebFrame = (place, url, listener) => {
  const frame = document.createElement("iframe");
  frame.title = url;
  frame.className = "size-full border-0";
  // Neither the app's origin nor its window: the page can't read the app's storage or lead the app elsewhere.
  frame.sandbox.add("allow-scripts", "allow-forms", "allow-popups", "allow-popups-to-escape-sandbox");
  frame.allow = "autoplay; fullscreen";

  const closed = new AbortController();
  const { signal } = closed;
  addEventListener(
    "message",
    ({ source, data }) => {
      if (source !== frame.contentWindow) return;
      if (tellsAddress(data)) listener.started?.(data.address);
      // The sandbox takes a page's origin away, so only the stand-in server's pages can be told.
      else if (new URL(url).origin === location.origin) listener.posted?.(data, location.origin);
    },
    { signal },
  );
  // A frame loads "successfully" even when nothing answers, so this asks as well.
  fetch(url, { mode: "no-cors", signal }).catch(() => {
    if (!signal.aborted) listener.failed(navigator.onLine ? "notFound" : "noInternet");
  });
  let isFirst = true;
  const loaded = () => {
    if (!isFirst) listener.shows?.(undefined); // a link was followed, and only the page knows where to
    isFirst = false;
    frame.classList.add("bg-white"); // until then, what lies beneath tells to wait
    if (!navigator.onLine) listener.failed("noInternet");
  };
  frame.addEventListener("load", loaded, { signal });

  frame.src = url;
  place.replaceChildren(frame);
  listener.started?.(url);
  listener.shows?.(url);
  return {
    setVisible: () => {},
    back: async () => false, // a window that a page opens is the browser's own
    close() {
      closed.abort();
      frame.remove();
    },
  };
};
