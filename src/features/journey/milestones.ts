import { Records } from "../../core/state/Records.ts";
import type { MilestoneModel } from "./records.ts";

/** The newest version of every milestone. */
export const milestones = new Records<MilestoneModel>({
  holds: ["owner", "donateTarget"],
  gone: ({ nbComment }) => (nbComment === 0 ? ["lastComment"] : []),
});
