import { openMainMenu, prepareMainMenu } from "../core/navigation/mainMenu.ts";
import { navigator } from "../core/navigation/navigator.ts";
import { whenSignedOut, whenSignInIsFound } from "../core/server/session.ts";
import { returnAfterLogin } from "../features/account/afterLogin.ts";
import { openLogin } from "../features/account/routes.ts";
import { prepareLogin } from "../widgets/dialogs/checkRequireLogin.tsx";
import { MainMenu } from "./MainMenu.tsx";

prepareMainMenu((options) => <MainMenu {...options} />);
whenSignedOut(openMainMenu);
whenSignInIsFound(() => {
  // Who was about to sign in finds their page by that.
  const open = navigator.backTo("/login") ? undefined : navigator.wayBackToPage;
  openMainMenu();
  open?.();
});
prepareLogin({
  open: () => openLogin(),
  openFromPage: () => returnAfterLogin(navigator.wayBackToPage, () => openLogin()),
});

export { openMainMenu };
