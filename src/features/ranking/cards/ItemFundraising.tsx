import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { donateTo } from "../../donation/giving/donateTo.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openUserPage } from "../../userPage/routes.ts";
import type { Fundraiser } from "../topFundraisers.ts";

/** Somebody who raises money, as a card of a strip. */
export function ItemFundraising({ fundraiser }: { fundraiser: Fundraiser }): ReactNode {
  const { id, fullname, profilePhoto, verified, countLike, countDonate } = useAsNow(fundraiser);
  return (
    <div className="relative flex w-60 shrink-0 flex-col items-center rounded-2xl bg-fill p-4 text-center">
      <CircleUserAvatar photo={profilePhoto} size={80} ringWidth={1.5} gap={0.5} plainRing />
      <button
        type="button"
        onClick={() => void openUserPage({ userId: id })}
        className="mt-3 flex max-w-full after:absolute after:inset-0"
      >
        <Name verified={verified} className="text-display-small">
          {fullname}
        </Name>
      </button>
      <p className="text-title-large mt-2 line-clamp-2 h-[2lh]">
        {t("top-account-fundraising.count-like-and-fundraising", formatNumber(countLike), formatNumber(countDonate))}
      </p>
      <div className="relative mt-4 w-full">
        <SecondaryButton text={t("donation.donate")} onPressed={() => void donateTo(fundraiser)} />
      </div>
    </div>
  );
}
