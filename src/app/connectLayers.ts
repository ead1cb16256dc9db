import { logError } from "../core/log.ts";
import { navigator } from "../core/navigation/navigator.ts";
import { prepareHttp } from "../core/server/http.ts";
import { whenSignedOut } from "../core/server/session.ts";
import { prepareTransport } from "../core/server/transport.ts";
import { canHandleDeepLink, handleDeepLink } from "../features/link/deepLinks.ts";
import { deviceHeaders } from "../platform/deviceHeaders.ts";
import { phoneTransport } from "../platform/transfer/transport.ts";
import { tellSignInEnded } from "../widgets/dialogs/checkRequireLogin.tsx";
import { showRateLimitErrorDialog, showUserDeletedDialog } from "../widgets/dialogs/errorDialogs.tsx";
import { prepareWebPages } from "../widgets/pages/webPage.ts";

/** The services that somebody signed in with, and the sites that they opened here, forget them too. */
async function leaveOtherServices(): Promise<void> {
  try {
    const { signOutOfSocialServices } = await import("../platform/signIn/socialSignIn.ts");
    const { signOutOfWebPages } = await import("../platform/webFrame/webFrame.ts");
    await Promise.all([signOutOfSocialServices(), signOutOfWebPages()]);
  } catch (failure) {
    logError("Signing out of the other services failed", failure);
  }
}

/** The splash goes first: nobody expects a question over it. */
function tellOnceSplashIsGone(): void {
  const { top } = navigator;
  if (top?.name === "/splash") void top.result.then(tellSignInEnded);
  else tellSignInEnded();
}

/** Hands the lower layers what of the upper ones they need. */
export function connectLayers(): void {
  prepareHttp({
    dialogs: {
      rateLimit: showRateLimitErrorDialog,
      userDeleted: showUserDeletedDialog,
      signInEnded: tellOnceSplashIsGone,
    },
    deviceHeaders,
  });
  prepareTransport(phoneTransport);
  prepareWebPages({ canHandleDeepLink, handleDeepLink });
  whenSignedOut(() => void leaveOtherServices());
}
