import { useState, type ReactNode } from "react";
import { openSearchAddressSituation } from "../../src/features/map/routes.ts";
import type { ChosenPlace } from "../../src/features/map/SearchAddressSituationScreen.tsx";
import { Actions } from "./Actions.tsx";

/** An address, found while it is typed. */
export default function Maps(): ReactNode {
  const [chosen, setChosen] = useState<ChosenPlace>();
  const { place } = chosen ?? {};
  const choose = async (showMyLocationChoice = false) => {
    const result = await openSearchAddressSituation<ChosenPlace>({ address: place?.label, showMyLocationChoice });
    setChosen(result ?? chosen);
  };
  return (
    <>
      <Actions actions={{ address: () => choose(), "address or my location": () => choose(true) }} />
      <output className="px-4 text-14">{JSON.stringify(chosen)}</output>
    </>
  );
}
