import { BackgroundColor, InAppBrowser, ToolBarType } from "@capgo/inappbrowser";
import { webAddress } from "../../core/formats/webAddress.ts";
import { logError } from "../../core/log.ts";
import { platform } from "../platform.ts";
import type { OpenWebFrame } from "./webFrame.ts";

function placeOf(element: HTMLElement) {
  const { x, y, width, height } = element.getBoundingClientRect();
  return {
    x: Math.round(x),
    y: Math.round(y),
    width: Math.round(width),
    // Android counts from the middle of the screen, then pushes what lies too low back into it. That comes out right
    // for a frame that reaches the screen's end.
    height: Math.round(platform === "android" ? innerHeight - y : height),
  };
}

/**
 * Pages tell their window what they would tell the page that frames them. This hands it on to the app. Frames in a page
 * can reach the app as well, but none of them knows the key.
 */
const relay = (key: string) => `addEventListener("message", ({ data, origin, source }) => {
  const key = source === window ? "${key}" : undefined;
  if (origin === location.origin) mobileApp.postMessage({ detail: { data, origin, key } });
});`;

const report = (failure: unknown) => logError("The web view doesn't answer", failure);

export const forgetVisitor = (): Promise<void> => InAppBrowser.clearAllCookies().catch(report);

/** The phone's own web view, laid over the app. It knows nothing of the app's plugins. */
export const openWebFrame: OpenWebFrame = (place, url, listener) => {
  /** Windows that the page opened, with their addresses; they lie over it, in the same place. */
  const windows = new Map<string, string>();
  const key = String(crypto.getRandomValues(new Uint32Array(4)));
  let address = url;
  let loadedAddress = url;
  let isOpen = true;
  let loaded = false;
  let visible = true;
  const showOrHide = () => {
    if (loaded) (visible ? InAppBrowser.show() : InAppBrowser.hide()).catch(report);
  };
  const fail = () => {
    if (isOpen) listener.failed(navigator.onLine ? "notFound" : "noInternet");
  };

  /** An empty window has no address: whoever opened it writes what it shows. */
  const shownAddress = () => [address, ...windows.values()].findLast(webAddress) ?? url;
  const tellWhoseItIs = () => {
    const shown = shownAddress();
    // An iPhone names the next page as soon as it is asked for, while the last one still shows.
    const isThere = platform !== "ios" || webAddress(shown)?.host === webAddress(loadedAddress)?.host;
    listener.shows?.(isThere ? shown : undefined);
  };

  const listening = Promise.all([
    InAppBrowser.addListener("urlChangeEvent", ({ id = "", url: next }) => {
      if (windows.has(id)) windows.set(id, next);
      else address = next;
      tellWhoseItIs();
      listener.started?.(next);
    }),
    InAppBrowser.addListener("browserPageLoaded", () => {
      loaded = true;
      loadedAddress = shownAddress();
      tellWhoseItIs();
      if (!visible) showOrHide(); // the first page shows itself
      if (listener.posted) InAppBrowser.executeScript({ code: relay(key) }).catch(report);
    }),
    InAppBrowser.addListener("messageFromWebview", ({ id = "", detail }) => {
      // What the page says of itself counts only when the phone says the same.
      if (!windows.has(id) && detail?.origin === new URL(address).origin)
        listener.posted?.(detail.data, detail.origin, detail.key === key);
    }),
    InAppBrowser.addListener("pageLoadError", () => {
      // Android tells this of each missing picture too. There, a first page that doesn't load fails the opening.
      if (!navigator.onLine || (platform === "ios" && !loaded)) fail();
    }),
    InAppBrowser.addListener("customSchemeIntercepted", (asked) => listener.askedForApp?.(asked.url, asked.opened)),
    InAppBrowser.addListener("popupWindowOpened", ({ id, url: opened = "" }) => {
      windows.set(id, opened);
      tellWhoseItIs();
    }),
    InAppBrowser.addListener("closeEvent", ({ id = "" }) => {
      if (windows.delete(id)) {
        loadedAddress = shownAddress();
        tellWhoseItIs();
        return;
      }
      isOpen = false;
      listener.left();
    }),
  ]);

  async function open(): Promise<void> {
    await listening;
    if (!isOpen) return;
    await InAppBrowser.openWebView({
      url,
      ...placeOf(place),
      toolbarType: ToolBarType.BLANK,
      backgroundColor: BackgroundColor.WHITE,
      isPresentAfterPageLoad: true,
      isAnimated: false,
      openBlankTargetInWebView: true,
      enabledSafeBottomMargin: true,
      textZoom: 100,
    });
  }
  open().catch(fail);

  async function close(): Promise<void> {
    for (const each of await listening) void each.remove();
    // Such a page has signed somebody in. It must not do so again by itself, after they have left the app.
    if (listener.posted) await forgetVisitor();
    for (const id of windows.keys()) await InAppBrowser.close({ id, isAnimated: false });
    await InAppBrowser.close({ isAnimated: false });
  }

  // Also when the keyboard takes its part of the screen.
  const resized = new ResizeObserver(() => {
    if (loaded) InAppBrowser.updateDimensions(placeOf(place)).catch(report);
  });
  resized.observe(place);

  return {
    setVisible(wanted) {
      if (wanted === visible) return;
      visible = wanted;
      showOrHide();
    },
    close() {
      resized.disconnect();
      if (isOpen) close().catch(report);
      isOpen = false;
    },
  };
};
