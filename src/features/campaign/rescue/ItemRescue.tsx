import { useState, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { AchievedAmount } from "../../companion/cards/AchievedAmount.tsx";
import { campaigns } from "../campaigns.ts";
import { isStopped } from "../progress.ts";
import type { DonateTargetNullable } from "../records.ts";
import { openDonateTargetDetail } from "../routes.ts";
import { toggleUrgent } from "../switches.ts";

/** A campaign with the switch that marks it as urgent, as its own page shows it too. */
export function ItemRescue({ campaign: sent }: { campaign: DonateTargetNullable }): ReactNode {
  const campaign = useRecord(campaigns, sent) ?? sent;
  /** Shows at once, also where nothing but this list has brought the campaign. */
  const [wanted, want] = useState<boolean>();
  const { id, name, photo, owner, categoryName, actualAmount, targetAmount, urgent } = campaign;
  return (
    <article className="relative flex gap-3 rounded-2xl bg-fill p-3 pr-4">
      <Picture photo={photo} width={100} height={100} className="size-25 shrink-0 rounded-lg" />
      <div className="flex min-w-0 grow flex-col">
        <button
          type="button"
          onClick={() => void openDonateTargetDetail({ donateTargetId: id, rescueMode: true })}
          className="text-display-small truncate text-left after:absolute after:inset-0"
        >
          {name}
        </button>
        <p className="text-body-small mt-1 flex gap-1 whitespace-nowrap text-grey">
          {t("companion.created-by")} <Name verified={owner?.verified}>{owner?.fullname}</Name>
        </p>
        <p className="mt-2 mb-3 min-h-6 max-w-full self-start truncate rounded-lg bg-peach px-2 py-1 text-12 leading-4 text-primary-dark">
          {categoryName}
        </p>
        <AchievedAmount donateAmount={actualAmount} targetAmount={targetAmount} isOver={isStopped(campaign)} />
        <div className="relative mt-1 self-start">
          <MSwitchListTile
            type="SwitchLeft"
            title={t("rescue.menu-rescue", 1)}
            value={wanted ?? urgent ?? false}
            onChanged={async (isUrgent) => {
              want(isUrgent);
              await toggleUrgent(id, isUrgent);
              want(undefined);
            }}
          />
        </div>
      </div>
    </article>
  );
}
