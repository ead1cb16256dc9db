import { prepareHttp } from "../core/http.ts";
import { logError } from "../core/log.ts";
import { openSession, whenSignedOut } from "../core/session.ts";
import { openPreferences } from "../core/stores.ts";
import { loadTexts } from "../core/texts.ts";
import { deviceHeaders } from "../platform/deviceHeaders.ts";
import { preferenceStore } from "../platform/preferenceStore.ts";
import { secureStore } from "../platform/secureStore.ts";
import {
  showGeneralErrorDialog,
  showNoInternetErrorDialog,
  showRateLimitErrorDialog,
  showUserDeletedDialog,
} from "../widgets/errorDialogs.tsx";
import { openMainMenu } from "./routes.tsx";

/** The services that somebody signed in with forget them too. */
async function leaveSocialServices(): Promise<void> {
  try {
    const { signOutOfSocialServices } = await import("../platform/socialSignIn.ts");
    await signOutOfSocialServices();
  } catch (failure) {
    logError("Signing out of the other services failed", failure);
  }
}
whenSignedOut(() => void leaveSocialServices());

/** Prepares what everything needs, in order, and chooses the page that the app opens with. */
export async function openFirstPage(): Promise<void> {
  prepareHttp({
    dialogs: {
      noInternet: showNoInternetErrorDialog,
      general: showGeneralErrorDialog,
      rateLimit: showRateLimitErrorDialog,
      userDeleted: showUserDeletedDialog,
    },
    deviceHeaders,
  });
  await openPreferences(await preferenceStore());
  await Promise.all([loadTexts(), secureStore().then(openSession)]);
  openMainMenu();
}
