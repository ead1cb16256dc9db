import * as s from "../../core/schema.ts";
import { DonateTargetNullable } from "../campaign/records.ts";
import { Situation } from "./records.ts";

/** A person or household in need as its own requests give it, with the campaigns that help. */
export const WholeSituation = s.extend(Situation, { donateTargets: s.orElse(s.listOf(DonateTargetNullable), []) });
export type WholeSituation = s.Infer<typeof WholeSituation>;
