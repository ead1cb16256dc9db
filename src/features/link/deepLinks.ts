import { log, logError } from "../../core/log.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { settings } from "../../core/settings.ts";
import { t } from "../../core/texts.ts";
import { openWebPage } from "../../widgets/pages/webPage.ts";
import { returnAfterLogin } from "../account/afterLogin.ts";
import { openLogin } from "../account/routes.ts";
import { campaignsAhead } from "../campaign/campaignsAhead.ts";
import { openDonateTargetDetail } from "../campaign/routes.ts";
import { postsAhead } from "../feed/postsAhead.ts";
import { openPostDetail } from "../feed/routes.ts";
import { announceForcedUpdate } from "../home/announcements.ts";
import { profilesAhead } from "../profile/profilesAhead.ts";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { openAccountStatement } from "../statement/routes.ts";
import { openUserPage } from "../userPage/routes.ts";

type Target =
  | { readonly kind: "post" | "user" | "donate-target"; readonly id: string }
  | { readonly kind: "account-statement"; readonly bankAccountId: string; readonly username: string }
  | { readonly kind: "page"; readonly url: string; readonly title: string };

const PAGES: Record<string, string> = { "/privacy-policy": "user-menu.privacy-policy", "/terms": "user-menu.term" };

const site = new URL(settings.web_url);
/** Nothing, for a site that has its host to itself. */
const sitePath = site.pathname.replace(/\/$/, "");

/** The part of an address after the web site's own beginning. */
function pathOf({ host, pathname }: URL): string {
  return host === site.host && pathname.startsWith(sitePath) ? pathname.slice(sitePath.length) : pathname;
}

/** A link can come wrapped: the real address then stands in its parameter "link". Only our own site's counts. */
function unwrap(link: URL): URL {
  const inner = link.searchParams.get("link");
  if (!inner) return link;
  const unwrapped = new URL(inner);
  if (unwrapped.host !== site.host) throw new Error(`A link to another site: ${unwrapped.host}`);
  return unwrapped;
}

/** What in the app a link leads to; nothing for a link that the app doesn't know. */
export function targetOf(text: string): Target | undefined {
  const link = new URL(text);
  const title = PAGES[pathOf(link)];
  if (title && link.host === site.host) return { kind: "page", url: text, title };

  const inner = unwrap(link);
  const pieces = pathOf(inner).split("/").filter(Boolean);
  const id = decodeURIComponent(pieces.at(-1) ?? "");
  const parents = pieces.slice(0, -1);
  for (const kind of ["post", "user", "donate-target"] as const) if (parents.includes(kind)) return { kind, id };

  if (!pieces.some((piece) => piece.includes("account-statement"))) return undefined;
  const { searchParams } = link;
  const bankAccountId = searchParams.get("bankAccountId");
  return bankAccountId
    ? { kind: "account-statement", bankAccountId, username: searchParams.get("username") ?? "" }
    : undefined;
}

function readLink(link: string): Target | undefined {
  try {
    return targetOf(link);
  } catch (failure) {
    logError("A link that makes no sense", failure);
    return undefined;
  }
}

async function open(target: Target): Promise<void> {
  switch (target.kind) {
    case "post":
      void postsAhead.ask(target.id);
      return openPostDetail({ postId: target.id });
    case "user":
      void profilesAhead.ask(target.id);
      return openUserPage({ userId: target.id, backToMainMenu: true });
    case "donate-target":
      void campaignsAhead.ask(target.id);
      return openDonateTargetDetail({ donateTargetId: target.id });
    case "account-statement": {
      const isOwner = userLogged()?.username === target.username;
      return openAccountStatement({ bankAccountId: target.bankAccountId, isOwner });
    }
    case "page":
      return openWebPage({ url: target.url, title: t(target.title) });
  }
}

/** Whether a link met on a web page belongs to the app. */
export function canHandleDeepLink(link: string): boolean {
  const kind = readLink(link)?.kind;
  const isScreen = kind === "post" || kind === "user" || kind === "donate-target";
  return isScreen && unwrap(new URL(link)).host === site.host;
}

/** Opens what a link leads to, on top of what is there. Nothing gets past an update that the user has to make. */
export async function handleDeepLink(link: string): Promise<void> {
  log("Link: ", link);
  const target = readLink(link);
  if (!target) return;
  const follow = () => open(target);
  // A sign-in that is under way will start the app anew.
  const isSigningIn = navigator.topPage?.name === openLogin.routeName;
  if (configViewModelProvider.read().state.forceUpdate) void announceForcedUpdate();
  else void returnAfterLogin(isSigningIn ? follow : undefined, follow);
}
