import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import type { UserSimple } from "../../../core/records/users.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { AvatarStack } from "../../../widgets/pictures/AvatarStack.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { openDonateCompanion } from "../../donation/routes.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { campaigns } from "../campaigns.ts";
import { progressPercent } from "../progress.ts";
import type { DonateTarget } from "../records.ts";
import { openDonateTargetDetail } from "../routes.ts";
import { ProgressBar } from "./ProgressBar.tsx";
import { TimeLeft } from "./TimeLeft.tsx";

interface Props {
  readonly data: DonateTarget;
}

function Donors({ data: { donator, nbDonator } }: Props): ReactNode {
  const known = donator ?? [];
  // Who gives without an account is only counted.
  const total = Math.max(nbDonator ?? 0, known.length);
  if (total === 0) return <p className="flex h-8 items-center text-12 text-grey">{t("donation.no-donator-yet")}</p>;
  return (
    <div className="flex h-8 items-center gap-2">
      <AvatarStack
        photos={known.map(({ incognito, profilePhoto }) => (incognito ? "incognito" : profilePhoto))}
        total={total}
      />
      <p className="line-clamp-2 text-12 text-grey">
        <b className="font-semibold">{t("donation.number-of-people", total)}</b> {t("donation.donate-last-week")}
      </p>
    </div>
  );
}

function Owner({ owner }: { owner: UserSimple }): ReactNode {
  const { id, fullname, username, profilePhoto, verified } = useAsNow(owner);
  return (
    <button
      type="button"
      onClick={() => void openUserPage({ userId: id })}
      className="absolute inset-x-0 bottom-0 z-1 flex items-end gap-3 bg-shade px-4 pt-8 pb-3 text-left"
    >
      <CircleUserAvatar photo={profilePhoto} size={40} />
      <span className="min-w-0 text-12 text-white/60">
        <Name verified={verified} markColor="text-primary" className="text-14 font-semibold text-white">
          {fullname}
        </Name>
        <span className="block truncate">@{username}</span>
      </span>
    </button>
  );
}

/** Keeps the place of a card that is on its way, by the heights of its parts. */
export function AwaitedCampaign(): ReactNode {
  return (
    <div aria-hidden className="text-body mt-10 rounded-2xl bg-fill pt-55 pb-4">
      <div className="text-display-small mb-2 h-[2lh]" />
      <div className="mb-1 h-[1lh]" />
      <div className="h-15" />
    </div>
  );
}

/** A campaign as a tall card of a strip, with who gave to it last above. */
export function ItemHomeDonateTarget({ data }: Props): ReactNode {
  const campaign = useRecord(campaigns, data) ?? data;
  const { id, name, photo, owner, actualAmount, targetAmount } = campaign;
  return (
    <div className="text-body relative">
      <Donors data={campaign} />
      <div className="mt-2 overflow-hidden rounded-2xl bg-fill">
        <div className="relative">
          <Picture photo={photo} width={292} height={208} className="h-52 w-full" />
          <TimeLeft campaign={campaign} look="label" stoppedBy={[]} />
          <Owner owner={owner} />
        </div>
        <div className="px-4 pt-3 pb-4">
          <button
            type="button"
            onClick={() => void openDonateTargetDetail({ donateTargetId: id })}
            className="text-display-small mb-2 flex h-[2lh] w-full items-start text-left after:absolute after:inset-0"
          >
            <span className="line-clamp-2">{name}</span>
          </button>
          <p className="mb-1 flex justify-between gap-2">
            <span>
              {t("donate-details.already-have")}{" "}
              <b className="font-semibold text-primary">
                {formatNumber(actualAmount)} {t("base.vnd")}
              </b>
            </span>
            <b className="font-semibold">{progressPercent(actualAmount, targetAmount)}</b>
          </p>
          <ProgressBar targetAmount={targetAmount} actualAmount={actualAmount ?? 0} barHeight={8} />
          <div className="relative mt-3">
            <SecondaryButton
              text={t("donation.donate")}
              onPressed={() => void openDonateCompanion({ userId: owner.id, donateTargetId: id })}
            />
          </div>
        </div>
      </div>
    </div>
  );
}
