import type { SituationMenu } from "./enumerations.ts";
import { SituationClient, type SituationFilter } from "./SituationClient.ts";
import { SituationList } from "./SituationList.ts";

const SOURCES = { ALL: SituationClient.getFilterSituations, OWNER: SituationClient.getUsersSituation };

/** Everybody's situations or the user's own, as far as a filter lets them through. */
export function situationsOf(menu: SituationMenu, { keyword, ...filter }: SituationFilter = { keyword: "" }) {
  const isFiltered = Object.keys(filter).length > 0;
  return new SituationList((typed) => SOURCES[menu]({ ...filter, keyword: typed }), { keyword, isFiltered });
}
