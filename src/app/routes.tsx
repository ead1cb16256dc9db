import { openMainMenu, prepareMainMenu } from "../core/mainMenu.ts";
import { whenSignedOut } from "../core/session.ts";
import { MainMenu } from "./MainMenu.tsx";

prepareMainMenu((options) => <MainMenu {...options} />);
whenSignedOut(openMainMenu);

export { openMainMenu };
