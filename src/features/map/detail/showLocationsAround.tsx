import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { ItemSituationBottomSheet } from "../../situation/cards/ItemSituationBottomSheet.tsx";
import type { Situation } from "../../situation/records.ts";

function BottomSheetsLocationAround({ situations }: { situations: readonly Situation[] }): ReactNode {
  const route = useRoute<Situation>();
  const title = t("situation.situation_add_around", situations.length);
  return (
    <Sheet name={title} hasHandle className="max-h-[calc(50dvh-12px)] px-4 pt-3">
      <h2 className="text-display-large text-16">{title}</h2>
      <p className="text-headline-small">
        {formatNumber(situations.length)} {t("situation.addresses", situations.length)}
      </p>
      <ul className="divide-y divide-divider pb-5.25">
        {situations.map((situation) => (
          <li key={situation.id}>
            <button type="button" onClick={() => route.close(situation)} className="block w-full py-3 active:bg-fill">
              <ItemSituationBottomSheet data={situation} />
            </button>
          </li>
        ))}
      </ul>
    </Sheet>
  );
}

/** Lets somebody choose among the situations around a place. */
export const showLocationsAround = (situations: readonly Situation[]): Promise<Situation | undefined> =>
  navigator.open<Situation>(<BottomSheetsLocationAround situations={situations} />, { kind: "sheet" }).result;
