import { openMainMenu, prepareMainMenu } from "../core/navigation/mainMenu.ts";
import { navigator } from "../core/navigation/navigator.ts";
import { whenSignedOut, whenSignInIsFound } from "../core/server/session.ts";
import { returnAfterLogin } from "../features/account/afterLogin.ts";
import { openLogin } from "../features/account/routes.ts";
import { openDonateTargetDetail } from "../features/campaign/routes.ts";
import { openEventDetail } from "../features/event/routes.ts";
import { homeFeedViewModelProvider } from "../features/feed/HomeFeedViewModel.ts";
import { openPostDetail } from "../features/feed/routes.ts";
import { openUserPage } from "../features/userPage/routes.ts";
import { prepareLogin } from "../widgets/dialogs/checkRequireLogin.tsx";
import { MainMenu } from "./MainMenu.tsx";

/** Pages that visitors read as well. */
const FOR_EVERYBODY = [openPostDetail, openDonateTargetDetail, openEventDetail, openUserPage].map(
  ({ routeName }) => routeName,
);

/** Who signs in goes on where they were: on the page that they were on, and in the feed beneath it. */
function wayBack(): (() => void) | undefined {
  const page = navigator.wayBackToPage;
  if (!page && navigator.canGoBack) return undefined;
  const feed = homeFeedViewModelProvider.read().wayBack;
  return () => {
    feed?.();
    page?.();
  };
}

/** Says which pages open when the app does, and when somebody signs in or out. */
export function connectPages(): void {
  prepareMainMenu((options) => <MainMenu {...options} />);
  whenSignedOut(() => {
    // A sign-in may only turn out to have ended when a link opens the app after weeks.
    const isForEverybody = FOR_EVERYBODY.includes(navigator.topPage?.name ?? "");
    const open = isForEverybody ? navigator.wayBackToPage : undefined;
    openMainMenu();
    open?.();
  });
  whenSignInIsFound(() => {
    // Who was about to sign in finds their page by that.
    const open = navigator.backTo(openLogin.routeName) ? undefined : navigator.wayBackToPage;
    openMainMenu();
    open?.();
  });
  prepareLogin({
    open: () => openLogin(),
    openFromPage: () => returnAfterLogin(wayBack(), () => openLogin()),
  });
}
