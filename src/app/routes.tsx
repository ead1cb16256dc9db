import { openMainMenu, prepareMainMenu } from "../core/mainMenu.ts";
import { whenSignedOut } from "../core/session.ts";
import { openLogin } from "../features/account/routes.ts";
import { prepareLogin } from "../widgets/dialogs/checkRequireLogin.tsx";
import { MainMenu } from "./MainMenu.tsx";

prepareMainMenu((options) => <MainMenu {...options} />);
whenSignedOut(openMainMenu);
prepareLogin(() => openLogin());

export { openMainMenu };
