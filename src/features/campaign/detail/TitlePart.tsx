import type { ReactNode } from "react";
import IconArrow from "~icons/tabler/arrow-narrow-right";
import IconPlace from "~icons/tabler/map-pin-filled";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { Name } from "../../../widgets/texts/Name.tsx";
import { DonatorListWidget } from "../../donation/cards/DonatorListWidget.tsx";
import { openDonateTargetUserDonateList } from "../../donation/routes.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openAccountStatement } from "../../statement/routes.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { ProgressBar } from "../cards/ProgressBar.tsx";
import { isStopped, progressPercent } from "../progress.ts";
import type { PartProps } from "./parts.ts";

/** Who raises money for what, how much is in, and from whom. */
export function TitlePart({ campaign, isWhole, isOwner }: PartProps): ReactNode {
  const { name, address, actualAmount, targetAmount, payment, recentDonators, nbDonator } = campaign;
  const owner = useAsNow(campaign.owner);
  const raised = actualAmount ?? 0;
  return (
    <section className="mt-6 flex flex-col items-start">
      <h1 className="text-display-large text-18 wrap-anywhere">{name}</h1>
      {/* Lists may leave it out: it then has its line already. */}
      {(address || !isWhole) && (
        <p className="mt-2 flex min-h-[1lh] items-start gap-1 text-13 wrap-anywhere text-grey">
          {address && <IconPlace className="mt-0.5 size-4 shrink-0" />}
          <span className="line-clamp-2">{address}</span>
        </p>
      )}
      <button
        type="button"
        onClick={() => void openUserPage({ userId: owner.id })}
        className="min-h-10 py-2 text-left text-13 wrap-anywhere text-grey"
      >
        {t("donate-details.created-by")}{" "}
        <Name lines={2} verified={owner.verified} className="font-semibold text-ink">
          {owner.fullname}
        </Name>
      </button>
      <div className="mt-4 w-full">
        <ProgressBar targetAmount={targetAmount} actualAmount={raised} isFull={isStopped(campaign)} barHeight={8} />
        <p className="mt-2 flex justify-between gap-2 text-13 text-ink">
          <span>
            {t("donate-details.already-have")}{" "}
            <b className="font-semibold text-tag">
              {formatNumber(raised)} {t("base.vnd")}
            </b>
          </span>
          <b className="font-semibold">{progressPercent(raised, targetAmount)}</b>
        </p>
      </div>
      {recentDonators && recentDonators.length > 0 && (
        <div className="mt-6 w-full">
          <DonatorListWidget
            donators={recentDonators}
            nbDonator={nbDonator ?? recentDonators.length}
            onTap={() => void openDonateTargetUserDonateList({ donateTargetId: campaign.id })}
          />
        </div>
      )}
      {payment && (
        <button
          type="button"
          onClick={() => void openAccountStatement({ bankAccountId: payment.bankAccount.id, isOwner })}
          className="mt-3.5 -mb-2.5 flex min-h-10 items-center gap-1 self-end text-13 text-primary"
        >
          {t("user-page.account-statement-detail")}
          <IconArrow className="size-5" />
        </button>
      )}
    </section>
  );
}
