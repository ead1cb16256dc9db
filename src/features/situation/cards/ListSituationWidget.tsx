import type { ReactNode } from "react";
import { useRecords } from "../../../core/state/Records.ts";
import type { Situation } from "../records.ts";
import { situations as allSituations } from "../situations.ts";
import { ItemSituation } from "./ItemSituation.tsx";

interface Props {
  readonly situations: readonly Situation[];
  readonly onTap?: (situation: Situation) => void;
  /** Offers to take each of them out of a choice. */
  readonly onRemove?: (situation: Situation) => void;
  readonly showExpired?: boolean;
  readonly empty: ReactNode;
}

/** Situations that are all there, as rows. */
export function ListSituationWidget({ situations, empty, ...rows }: Props): ReactNode {
  const newest = useRecords(allSituations, situations);
  if (newest.length === 0) return empty;
  return newest.map((situation) => <ItemSituation key={situation.id} data={situation} {...rows} />);
}
