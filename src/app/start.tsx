import { parseAddress } from "../core/formats/webAddress.ts";
import { log, logError } from "../core/log.ts";
import { openMainMenu } from "../core/navigation/mainMenu.ts";
import { navigator } from "../core/navigation/navigator.ts";
import { openPreferences } from "../core/preferences.ts";
import { configViewModelProvider } from "../core/records/ConfigViewModel.ts";
import { defaultAvatarsViewModel } from "../core/records/defaultAvatars.ts";
import { openSession } from "../core/server/session.ts";
import { isLocale, loadTexts } from "../core/texts.ts";
import { whenAtRest } from "../core/timing/whenAtRest.ts";
import { withinTime } from "../core/timing/withinTime.ts";
import { leftToPay, payDonation } from "../features/donation/payment/payDonation.ts";
import { homeFeedViewModelProvider } from "../features/feed/HomeFeedViewModel.ts";
import { handleDeepLink } from "../features/link/deepLinks.ts";
import { registerOnceAllowed, startListener } from "../features/notification/NotificationService.tsx";
import { whenBack } from "../platform/lifecycle.ts";
import { takeLaunchLink, listenToLinks } from "../platform/links.ts";
import { preferenceStore } from "../platform/preferenceStore.ts";
import { takeLaunchMessage } from "../platform/push/push.ts";
import { secureStore } from "../platform/secureStore.ts";
import { prepareToMeasure } from "../widgets/texts/fittingFontSize.ts";
import { connectLayers } from "./connectLayers.ts";
import { connectPages } from "./connectPages.tsx";
import { followScreens } from "./followScreens.ts";
import { openSplash } from "./splash.tsx";

/** A service that fails or never answers must not keep the app from opening. */
async function orNothing<Value>(work: Promise<Value>): Promise<Value | undefined> {
  try {
    return await withinTime(work, 2000);
  } catch (failure) {
    logError("A service failed at start-up", failure);
    return undefined;
  }
}

/**
 * Follows the link that launched the app, and then those that come while it runs. A phone can be slow to tell the first
 * one; whoever has gone on to another page by then isn't pulled away from it.
 */
async function followLinks(launchLink: Promise<string | undefined>): Promise<void> {
  const link = await launchLink.catch(() => undefined); // its failure is logged already
  if (link && !navigator.canGoBack) void handleDeepLink(link);
  listenToLinks((later) => void handleDeepLink(later));
}

/** Who scrolls to the first emoji, or words on a picture, needn't wait until the phone has found their fonts. */
function findFonts(): void {
  const sample = document.createElement("p");
  sample.className = "text-body invisible absolute";
  sample.textContent = "❤️";
  document.body.append(sample);
  sample.getBoundingClientRect();
  sample.remove();
  prepareToMeasure();
}

/** A browser's address can choose the language: ?language=en-EN. The choice stays. */
function askedLocale() {
  const asked = new URLSearchParams(globalThis.location?.search).get("language");
  return isLocale(asked) ? asked : undefined;
}

/** Prepares what everything needs, in order, and opens the first page. What it gives back can wait until that shows. */
export async function start(): Promise<() => void> {
  connectLayers();
  connectPages();
  await openPreferences(await preferenceStore());
  await Promise.all([loadTexts(askedLocale()), openSession(secureStore())]);

  // A phone takes a moment to tell whether a link leads elsewhere, and mostly none does. A browser knows at once.
  const home = homeFeedViewModelProvider.read();
  const asking = setTimeout(() => home.preload());
  const launchLink = takeLaunchLink();
  const [link, message] = await Promise.all([orNothing(launchLink), orNothing(takeLaunchMessage())]);
  const needHandleDeepLink = link !== undefined && parseAddress(link) !== undefined;
  log("needHandleDeepLink: ", needHandleDeepLink);
  const donation = message ? undefined : leftToPay();
  clearTimeout(asking);
  if (needHandleDeepLink || message || donation) openMainMenu();
  else {
    home.preload();
    openSplash();
  }

  void orNothing(followLinks(launchLink)).then(() => {
    // Whoever comes by a link or notification wants to see that, and finds the payment at the next start.
    if (donation && !navigator.canGoBack) void payDonation(donation);
    followScreens();
  });
  return () => {
    if (navigator.canGoBack) home.preload();
    void configViewModelProvider.read().fetchConfig();
    void defaultAvatarsViewModel.read().fetchDefaultAvatars();
    void orNothing(startListener(message));
    whenBack(() => void orNothing(registerOnceAllowed()));
    whenAtRest(findFonts);
  };
}
