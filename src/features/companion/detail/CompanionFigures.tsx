import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { DonatorListWidget } from "../../donation/cards/DonatorListWidget.tsx";
import type { CompanionModel } from "../records.ts";

function Figure({ label, amount }: { label: string; amount: number | null | undefined }): ReactNode {
  return (
    <div className="min-w-0 rounded-xl bg-peach/50 px-2 py-3 text-center">
      <dt className="text-headline-small">{label}</dt>
      <dd className="mt-1 font-semibold wrap-anywhere text-primary">
        {formatNumber(amount)} {t("base.vnd")}
      </dd>
    </div>
  );
}

/** What somebody wants to collect, what has come in through them, and who gave it. */
export function CompanionFigures({ companion }: { companion: CompanionModel }): ReactNode {
  const { targetAmount, donateAmount, recentDonators, nbDonatedUser } = companion;
  return (
    <section>
      <dl className="grid grid-cols-2 gap-3">
        <Figure label={t("companion.accompanying-goal")} amount={targetAmount} />
        <Figure label={t("companion.amount-achieved")} amount={donateAmount} />
      </dl>
      {recentDonators && recentDonators.length > 0 && (
        <div className="mt-6">
          <DonatorListWidget donators={recentDonators} nbDonator={nbDonatedUser ?? 0} />
        </div>
      )}
    </section>
  );
}
