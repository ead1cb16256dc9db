import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SituationList } from "../../situation/SituationList.ts";
import { SituationWidget } from "../cards/SituationWidget.tsx";
import { MapClient, type Around } from "../MapClient.ts";
import { AroundList } from "./AroundList.tsx";

/** The people in need around a place. */
export default function SituationAroundScreen(around: Around): ReactNode {
  return (
    <AroundList
      title={t("map.situation-around")}
      counted="map.situation"
      create={() => new SituationList(() => MapClient.situationsAround(around), { isFiltered: true })}
    >
      {(situation) => (
        <div className="px-4 pb-6">
          <SituationWidget situation={situation} />
        </div>
      )}
    </AroundList>
  );
}
