import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { CategoryTags } from "../../campaign/cards/CategoryTags.tsx";
import { ProgressBar } from "../../campaign/cards/ProgressBar.tsx";
import { isOver, progressPercent } from "../../campaign/progress.ts";
import type { DonateTargetNullable } from "../../campaign/records.ts";
import { openDonateTargetDetail, openShortDetailDonateTarget } from "../../campaign/routes.ts";
import { openDonateCompanion } from "../../donation/routes.ts";
import { campaignMarker } from "../LocationMarker.ts";
import { ActionButtons } from "./ActionButtons.tsx";

interface Props {
  readonly campaign: DonateTargetNullable;
  /** It was found among the urgent ones, and is marked so on the way there. */
  readonly isUrgent: boolean;
}

/** A campaign as the map shows it. It counts as finished when it was stopped or its time is over. */
export function CampaignWidget({ campaign: found, isUrgent }: Props): ReactNode {
  const campaign = { ...found, ...useRecord(campaigns, found) };
  const { id, name, owner, photo, actualAmount, targetAmount, categoryName, urgent } = campaign;
  const isFinished = isOver(campaign);
  const seeDetail = () => void openDonateTargetDetail({ donateTargetId: id });
  const donate = owner && (() => void openDonateCompanion({ userId: owner.id, donateTargetId: id }));
  return (
    <div className="flex flex-col gap-2">
      <button
        type="button"
        onClick={() => void openShortDetailDonateTarget({ campaign: found })}
        className="flex gap-3 rounded-2xl bg-fill p-3 text-left active:brightness-95"
      >
        <Picture photo={photo} width={96} height={96} className="size-24 shrink-0 rounded-lg bg-divider" />
        <span className="flex min-w-0 grow flex-col gap-1">
          <span className="text-display-small truncate">{name}</span>
          <span className="text-headline-small flex gap-1 text-12">
            <span className="shrink-0">{t("companion.created-by")}</span>
            <Name verified={owner?.verified} className="text-primary">
              {owner?.fullname}
            </Name>
          </span>
          <CategoryTags categoryName={categoryName} urgent={urgent || isUrgent} />
          <span className="mt-auto flex flex-col gap-1 pt-1">
            <ProgressBar
              actualAmount={actualAmount ?? 0}
              targetAmount={targetAmount ?? 0}
              isFull={isFinished}
              barHeight={4}
            />
            <span className="flex justify-between gap-2 text-12 text-grey">
              <span className="min-w-0">
                {t("companion.achieve")}{" "}
                <span className="whitespace-nowrap">
                  {formatNumber(actualAmount)} {t("base.vnd")}
                </span>
              </span>
              <span className="font-semibold text-ink">{progressPercent(actualAmount, targetAmount ?? 0)}</span>
            </span>
          </span>
        </span>
      </button>
      <ActionButtons
        marker={campaignMarker(campaign)}
        isUrgent={isUrgent}
        text={isFinished ? t("base.view_detail") : t("donation.donate")}
        onPressed={isFinished ? seeDetail : (donate ?? undefined)}
      />
    </div>
  );
}
