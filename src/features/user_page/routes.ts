import { comingPage } from "../../widgets/comingPage.ts";

export const openUserPage = comingPage<{ userId: string; backToMainMenu?: boolean; popUp?: boolean }>("/user_page");
