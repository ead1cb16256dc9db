import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openListMessage = comingPage("/ListMessageScreen");

/** The conversation with somebody. */
export const openDetailMessage = comingPage<{ userId: string }>("/DetailMessageScreen");
