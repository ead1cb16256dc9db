import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { CardButton } from "../../../widgets/buttons/CardButton.tsx";
import { AvatarStack } from "../../../widgets/pictures/AvatarStack.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { openDonateCompanion } from "../../donation/routes.ts";
import { isOnGoing, progressPercent } from "../progress.ts";
import type { DonateTarget } from "../records.ts";
import { openDonateTargetDetail } from "../routes.ts";
import { ProgressBar } from "./ProgressBar.tsx";
import { TimeLeft } from "./TimeLeft.tsx";

interface Props {
  readonly data: DonateTarget;
}

function Progress({ data }: Props): ReactNode {
  const { targetAmount, actualAmount } = data;
  const raised = actualAmount ?? 0;
  const amount = `${formatNumber(raised)} ${t("base.vnd")}`;
  if (raised === 0 && isOnGoing(data)) return null;
  return (
    <>
      {isOnGoing(data) ? (
        <p className="mb-2 flex items-baseline gap-2">
          {t("donate-details.already-have")}
          <b className="grow text-16 font-semibold text-primary">{amount}</b>
          <span className="text-14 text-ink">{progressPercent(raised, targetAmount)}</span>
        </p>
      ) : (
        <p className="mb-1 text-success-end">
          <b className="font-semibold">{amount}</b> {t("base.already-finished").toLowerCase()}
        </p>
      )}
      <ProgressBar targetAmount={targetAmount} actualAmount={raised} isFull={!isOnGoing(data)} barHeight={8} />
    </>
  );
}

function Donors({ data }: Props): ReactNode {
  const { nbDonator, recentDonators } = data;
  const photos = (recentDonators ?? []).map(({ user }) => (user ? user.profilePhoto : "incognito"));
  return (
    <div className="flex min-w-0 grow items-center gap-2">
      <AvatarStack photos={photos} total={nbDonator ?? 0} />
      <p className="min-w-0 text-12 text-grey">
        {nbDonator ? (
          <>
            <b className="font-semibold">
              {formatNumber(nbDonator)} {t("base.people", nbDonator)}
            </b>{" "}
            {t("user-page.donate-short")}
          </>
        ) : (
          t(isOnGoing(data) ? "donation.become-first-donator" : "donation.no-donator-yet")
        )}
      </p>
    </div>
  );
}

/** A campaign in a feed: how far it has come, and the way to help it. */
export function DonatePost({ data }: Props): ReactNode {
  const { id, name, photo, owner } = data;
  return (
    <div className="text-body relative">
      <Picture photo={photo} width={390} height={273} className="aspect-10/7 h-auto w-full bg-fill" />
      <TimeLeft campaign={data} look="label" />
      <div className="bg-fill p-4">
        <button
          type="button"
          onClick={() => void openDonateTargetDetail({ donateTargetId: id })}
          className="text-display-large mb-3 line-clamp-2 text-left wrap-anywhere after:absolute after:inset-0"
        >
          {name}
        </button>
        <Progress data={data} />
        <div className="mt-3 flex items-center gap-2">
          <Donors data={data} />
          {isOnGoing(data) && (
            <CardButton onTap={() => void openDonateCompanion({ userId: owner.id, donateTargetId: id })}>
              {t("donation.donate")}
            </CardButton>
          )}
        </div>
      </div>
    </div>
  );
}
