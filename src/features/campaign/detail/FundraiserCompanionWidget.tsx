import type { ReactNode } from "react";
import { rankAt } from "../../../core/enumerations.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { InfoSupportedWidget } from "../../companion/cards/InfoSupportedWidget.tsx";
import type { CompanionList } from "../../companion/records.ts";
import { openListCompanion } from "../../companion/routes.ts";
import { MOST } from "../DonateTargetViewModel.ts";
import type { PartProps } from "./parts.ts";

interface Props extends PartProps {
  readonly companions: CompanionList;
}

/** Who collects for a campaign, the most successful first. */
export function FundraiserCompanionWidget({ companions: { list, count }, campaign }: Props): ReactNode {
  if (list.length === 0) return null;
  return (
    <section>
      <SectionHeading
        title={t("companion.fundraiser-companion")}
        count={count || undefined}
        link={t("base.show-all")}
        onTap={() => void openListCompanion({ donateTargetId: campaign.id })}
      />
      <ul className="space-y-4">
        {list.slice(0, MOST.companions).map((companion, index) => (
          <li key={companion.id ?? index} className="empty:hidden">
            <InfoSupportedWidget companion={companion} donateTargetId={campaign.id} rank={rankAt(index)} />
          </li>
        ))}
      </ul>
    </section>
  );
}
