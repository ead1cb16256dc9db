import type { ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/situation_donate_target_empty.svg";
import { useRecords } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { HorizontalSituationsWidget } from "../../situation/cards/HorizontalSituationsWidget.tsx";
import type { Situation } from "../../situation/records.ts";
import { openListSituationDonateTarget, openSelectedListSituation } from "../../situation/routes.ts";
import { situations as allSituations } from "../../situation/situations.ts";
import { DetailEmptyListWidget } from "./DetailEmptyListWidget.tsx";
import type { PartProps } from "./parts.ts";

const NOBODY: readonly Situation[] = [];

/** The places in need that a campaign helps. */
export function SituationsPart({ campaign, isWhole, isOwner }: PartProps): ReactNode {
  const situations = useRecords(allSituations, campaign.circumstances ?? NOBODY);
  const mayEdit = isOwner && isWhole && campaign.canUpdate;
  if (situations.length === 0 && !mayEdit) return null;
  const choose = () => void openSelectedListSituation({ donateTargetId: campaign.id });
  return (
    <section>
      <SectionHeading
        title={t("situation.donate-target-situation")}
        count={situations.length || undefined}
        link={mayEdit && situations.length > 0 ? t("base.edit") : undefined}
        onTap={choose}
      />
      {situations.length > 0 ? (
        <HorizontalSituationsWidget
          situations={situations}
          onSeeAll={() => void openListSituationDonateTarget({ donateTargetId: campaign.id })}
        />
      ) : (
        <DetailEmptyListWidget
          title={t("situation.empty-list-situation")}
          description={t("situation.description-empty-list-situation")}
          buttonText={t("situation.add-new-situation-to-target")}
          image={emptyPicture}
          onTap={choose}
        />
      )}
    </section>
  );
}
