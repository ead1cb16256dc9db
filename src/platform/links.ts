import { settings } from "../core/settings.ts";
import { isPhone } from "./platform.ts";

type Follow = (link: string) => void;

/** Links that arrived before anybody asked for them. */
const waiting: string[] = [];
let follow: Follow = (link) => void waiting.push(link);

/** A service's page leads back to whoever has opened it, and nowhere else. */
const isAnswer = (url: string) => settings.zalo !== undefined && url.startsWith(settings.zalo.redirect_url);

async function phoneLaunchLink(): Promise<string | undefined> {
  const { App } = await import("@capacitor/app");
  await App.addListener("appUrlOpen", ({ url }) => {
    if (!isAnswer(url)) follow(url);
  });
  // The shell keeps the first link for the first listener, and passes it on before it answers this.
  const launch = await App.getLaunchUrl();
  const isReload = sessionStorage.getItem("launched") !== null;
  sessionStorage.setItem("launched", "true");
  return waiting.shift() ?? (isReload ? undefined : launch?.url);
}

/** The page's address in place of a link to the app's web site: "/post/abc" leads where the site's own would. */
function browserLaunchLink(): string | undefined {
  const { pathname, search } = location;
  if (pathname === "/" && !new URLSearchParams(search).has("link")) return undefined;
  history.replaceState(history.state, "", "/"); // followed once, also when the page is loaded again
  return settings.web_url + pathname + search;
}

/** The link that the app was opened with, which is given once. */
export async function takeLaunchLink(): Promise<string | undefined> {
  return isPhone ? phoneLaunchLink() : browserLaunchLink();
}

/** Follows the links that arrive while the app runs. */
export function listenToLinks(listener: Follow): void {
  follow = listener;
  for (const link of waiting.splice(0)) listener(link);
}
