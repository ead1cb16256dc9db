import { Records } from "../../core/state/Records.ts";
import type { CharityJourneyModel } from "./records.ts";

/** The newest version of every stop of a journey. */
export const journeys = new Records<CharityJourneyModel>({ holds: ["owner", "donateTarget"] });
