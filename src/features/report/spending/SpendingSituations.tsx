import type { ReactNode } from "react";
import { useRecords } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { HorizontalSituationsWidget } from "../../situation/cards/HorizontalSituationsWidget.tsx";
import type { Situation } from "../../situation/records.ts";
import { openListSituationDonateTarget, openSelectedListSituation } from "../../situation/routes.ts";
import { situations as allSituations } from "../../situation/situations.ts";

interface Props {
  readonly situations: readonly Situation[];
  /** Without it they can only be looked at. */
  readonly onChanged?: (situations: readonly Situation[]) => void;
  readonly mayChange?: () => boolean;
}

/** Those whom a spending helped. */
export function SpendingSituations({ situations: known, onChanged, mayChange }: Props): ReactNode {
  const situations = useRecords(allSituations, known);
  if (!onChanged && situations.length === 0) return null;
  const choose = async () => {
    if (mayChange?.() === false) return;
    const chosen = await openSelectedListSituation<readonly Situation[]>({ selectedSituations: situations });
    if (chosen) onChanged?.(chosen);
  };
  const link = situations.length > 0 ? t("base.edit") : t("situation.add-new-situation-to-target");
  return (
    <section className="-mt-4">
      <SectionHeading
        title={t("situation.donate-target-situation")}
        count={situations.length || undefined}
        link={onChanged && link}
        onTap={() => void choose()}
      />
      <HorizontalSituationsWidget
        situations={situations}
        showEmpty
        emptyText={t("situation.empty-list-selected-situation")}
        onSeeAll={() => void openListSituationDonateTarget({ situations })}
      />
    </section>
  );
}
