import { registerPlugin, type PluginListenerHandle } from "@capacitor/core";
import { logError } from "../../core/log.ts";
import { platform } from "../platform.ts";
import { showFile } from "../transfer/phoneOpenFile.ts";
import type { FetchedFile, FrameFailure, OpenWebFrame, Wish } from "./webFrame.ts";

interface Frame {
  readonly id: string;
}

/** How far it stays from the edges of the app's own page. */
type Place = Record<"left" | "top" | "right" | "bottom", number>;

/** What frames tell, each with its own id. */
interface Events {
  /** A page begins to load, perhaps more than once. */
  starts: { address: string };
  shows: { address?: string };
  link: { address: string };
  /** The page has crashed or doesn't answer; only an iPhone knows when there is no such site. */
  failed: { hasNoSite?: boolean };
  /** As JSON, from the site that the phone vouches for. */
  posted: { data: string; origin: string };
  asks: { question: string; site: string; what: Wish };
  /** The second follows the first, without a path when there is no file. */
  downloads: object;
  downloaded: { path?: string };
}

const WebFrame = registerPlugin<{
  open(frame: Frame & Place & { url: string; listens: boolean }): Promise<void>;
  place(frame: Frame & Place): Promise<void>;
  setVisible(frame: Frame & { visible: boolean }): Promise<void>;
  back(frame: Frame): Promise<{ wentBack: boolean }>;
  close(frame: Frame): Promise<void>;
  forget(): Promise<void>;
  answer(frame: Frame & { question: string; allowed: boolean }): Promise<void>;
  addListener<Name extends keyof Events>(
    name: Name,
    listener: (event: Frame & Events[Name]) => void,
  ): Promise<PluginListenerHandle>;
}>("WebFrame");

/** Where it will be: its page may still be moving in. */
function placeOf(element: HTMLElement): Place {
  const { left, top, right, bottom } = element.getBoundingClientRect();
  const page = element.closest("[data-route]")!;
  const now = page.getBoundingClientRect();
  const then = page.parentElement!.getBoundingClientRect();
  const x = then.left - now.left;
  const y = then.top - now.top;
  return { left: left + x, top: top + y, right: innerWidth - right - x, bottom: innerHeight - bottom - y };
}

const report = (failure: unknown) => logError("The web view doesn't answer", failure);

/** How to close each frame that is open, by its id. */
const openFrames = new Map<string, () => Promise<void>>();

export async function forgetVisitor(): Promise<void> {
  // A page that stays would leave something again.
  await Promise.all(Array.from(openFrames.values(), (close) => close()));
  await WebFrame.forget();
}

/** A web view of its own, above the app's. It knows nothing of the app's plugins. */
export const openWebFrame: OpenWebFrame = (place, url, listener) => {
  const id = crypto.randomUUID();
  const handles: Promise<PluginListenerHandle>[] = [];
  let isOpen = true;
  const on = <Name extends keyof Events>(name: Name, hear: (event: Events[Name]) => void) =>
    handles.push(WebFrame.addListener(name, (event) => isOpen && event.id === id && hear(event)));

  on("starts", ({ address }) => listener.started?.(address));
  let hasShown = false;
  on("shows", ({ address }) => {
    hasShown ||= address !== undefined;
    listener.shows?.(address?.replace(/^blob:/, "")); // which begins with the site that has made it
  });
  on("link", ({ address }) => {
    // An iPhone has no use for Android's addresses of apps.
    if (platform === "android" || !/^intent:/i.test(address)) listener.leadsOut?.(address);
  });
  const fail = (failure: FrameFailure) => listener.failed(navigator.onLine ? failure : "noInternet");
  on("failed", ({ hasNoSite }) => fail(hasNoSite ? "notFound" : "broken"));
  on("posted", ({ data, origin }) => listener.posted?.(JSON.parse(data), origin));

  /** Who has answered for a site isn't asked again on the same page. */
  const answers = new Map<string, Promise<boolean>>();
  on("asks", ({ question, site, what }) => {
    const wish = `${what} ${site}`;
    const answer = answers.get(wish) ?? listener.allows(site, what);
    answers.set(wish, answer);
    void answer.then((allowed) => WebFrame.answer({ id, question, allowed })).catch(report);
  });

  let arrive: ((file?: FetchedFile) => void) | undefined;
  on("downloads", () => {
    if (arrive) return;
    const file = new Promise<FetchedFile | undefined>((resolve) => (arrive = resolve));
    void listener.fetches(file).then(() => !hasShown && listener.left());
  });
  on("downloaded", ({ path }) => {
    arrive?.(path === undefined ? undefined : () => showFile(path));
    arrive = undefined;
  });

  async function start(): Promise<void> {
    await Promise.all(handles);
    // Phones load nothing that comes unencrypted.
    const address = url.replace(/^http:/, "https:");
    if (isOpen) await WebFrame.open({ id, url: address, listens: listener.posted !== undefined, ...placeOf(place) });
  }
  const opening = start().catch((failure: unknown) => {
    report(failure);
    fail("broken");
  });
  const tell = (work: () => Promise<void>) => void opening.then(work).catch(report);
  listener.started?.(url);

  // Also when the keyboard takes its part of the screen.
  const resized = new ResizeObserver(() => tell(() => WebFrame.place({ id, ...placeOf(place) })));
  resized.observe(place);

  async function close(): Promise<void> {
    openFrames.delete(id);
    if (!isOpen) return;
    isOpen = false;
    resized.disconnect();
    arrive?.();
    await opening;
    for (const handle of handles) void (await handle).remove();
    await WebFrame.close({ id });
  }
  openFrames.set(id, async () => {
    listener.left();
    await close();
  });

  return {
    setVisible: (visible) => tell(() => WebFrame.setVisible({ id, visible })),
    back: async () => isOpen && (await WebFrame.back({ id })).wentBack,
    close() {
      // Who listens to a page has signed somebody in there. It must not do so again by itself, after they have left.
      void close()
        .then(() => (listener.posted ? WebFrame.forget() : undefined))
        .catch(report);
    },
  };
};
