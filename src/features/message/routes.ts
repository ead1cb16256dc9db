import { comingPage } from "../../widgets/comingPage.ts";

/** The conversation with somebody. */
export const openDetailMessage = comingPage<{ userId: string }>("/DetailMessageScreen");
