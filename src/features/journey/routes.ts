import { comingPage } from "../../widgets/comingPage.ts";
import type { CharityJourneyModel } from "./records.ts";

export const openDetailCharity = comingPage<{ journey: CharityJourneyModel; isMe: boolean }>("/DetailCharityScreen");
