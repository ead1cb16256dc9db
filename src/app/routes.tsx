import { openMainMenu, prepareMainMenu } from "../core/navigation/mainMenu.ts";
import { whenSignedOut } from "../core/server/session.ts";
import { openLogin } from "../features/account/routes.ts";
import { prepareLogin } from "../widgets/dialogs/checkRequireLogin.tsx";
import { MainMenu } from "./MainMenu.tsx";
import { signInFromPage } from "./pageLeft.ts";

prepareMainMenu((options) => <MainMenu {...options} />);
whenSignedOut(openMainMenu);
prepareLogin({ open: () => openLogin(), openFromPage: () => signInFromPage(() => openLogin()) });

export { openMainMenu };
