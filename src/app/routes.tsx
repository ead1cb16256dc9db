import { openMainMenu, prepareMainMenu } from "../core/navigation/mainMenu.ts";
import { whenSignedOut } from "../core/server/session.ts";
import { openLogin } from "../features/account/routes.ts";
import { prepareLogin } from "../widgets/dialogs/checkRequireLogin.tsx";
import { MainMenu } from "./MainMenu.tsx";

prepareMainMenu((options) => <MainMenu {...options} />);
whenSignedOut(openMainMenu);
prepareLogin(() => openLogin());

export { openMainMenu };
