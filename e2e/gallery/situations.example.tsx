/*
 * Picks situations on a page that starts from those already chosen, and lists their names. A
 * second action opens the filter with its results on the map and keeps nothing from it.
 */
import { useState, type ReactNode } from "react";
import type { Situation } from "../../src/features/situation/records.ts";
import { openFilterListSituation, openSelectedListSituation } from "../../src/features/situation/routes.ts";
import { Actions } from "./Actions.tsx";

/** What forms and maps will ask for. */
export default function Situations(): ReactNode {
  const [chosen, setChosen] = useState<readonly Situation[]>([]);
  const choose = async () => {
    const selected = await openSelectedListSituation<readonly Situation[]>({ selectedSituations: chosen });
    // An empty array is truthy and clears the choice; only a missing answer keeps it.
    if (selected) setChosen(selected);
  };
  return (
    <>
      <Actions
        actions={{ choose, "find on the map": () => openFilterListSituation({ menu: "ALL", showOnMap: true }) }}
      />
      <output>{chosen.map(({ humanityName }) => humanityName).join(", ")}</output>
    </>
  );
}
