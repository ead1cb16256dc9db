import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { ItemSituation } from "../../situation/cards/ItemSituation.tsx";
import type { Situation } from "../../situation/records.ts";
import { openDetailSituation } from "../../situation/routes.ts";
import { situations } from "../../situation/situations.ts";
import { situationMarker } from "../LocationMarker.ts";
import { ActionButtons } from "./ActionButtons.tsx";

/** Somebody in need as the map shows them. */
export function SituationWidget({ situation: found }: { situation: Situation }): ReactNode {
  const situation = useRecord(situations, found) ?? found;
  return (
    <div>
      <div className="-mb-1">
        <ItemSituation data={situation} />
      </div>
      <ActionButtons
        marker={situationMarker(situation)}
        text={t("base.view_detail")}
        onPressed={() => void openDetailSituation({ situationId: situation.id })}
      />
    </div>
  );
}
