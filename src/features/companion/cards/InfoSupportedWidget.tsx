import type { ReactNode } from "react";
import type { Rank } from "../../../core/enumerations.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { useBlocked } from "../../profile/follows.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import type { CompanionModel } from "../records.ts";
import { openCompanionCampaign } from "../routes.ts";
import { startDay } from "../startDay.ts";

const MEDALS: Partial<Record<Rank, [place: number, color: string]>> = {
  FIRST: [1, "bg-[#f2a900]"],
  SECOND: [2, "bg-[#8b98a5]"],
  THIRD: [3, "bg-[#b8703a]"],
};

function Medal({ rank }: { rank: Rank }): ReactNode {
  const [place, color] = MEDALS[rank] ?? [];
  if (!place) return null;
  return (
    <span
      className={`absolute -right-0.5 -bottom-0.5 grid size-5 place-items-center rounded-full text-11 font-bold text-white ring-2 ring-white ${color}`}
    >
      {place}
    </span>
  );
}

interface Props {
  readonly companion: CompanionModel;
  readonly donateTargetId: string;
  readonly rank: Rank;
}

/** Somebody who collects for a campaign, and how much came in through them. */
export function InfoSupportedWidget({ companion, donateTargetId, rank }: Props): ReactNode {
  const { id, donateAmount } = companion;
  const user = useAsNow(companion.user);
  const isBlocked = useBlocked(user?.id ?? undefined);
  if (isBlocked) return null;
  const open = () => openCompanionCampaign({ companionId: id, donateTargetId });
  return (
    <button type="button" onClick={() => void open()} className="flex w-full items-center gap-3 text-left">
      <span className="relative shrink-0">
        <CircleUserAvatar photo={user?.profilePhoto} size={56} ringWidth={2} gap={2} ringColor="var(--color-error)" />
        <Medal rank={rank} />
      </span>
      <span className="text-headline-small min-w-0 grow">
        <Name className="text-display-large text-14">{user?.fullname}</Name>
        <i className="block">
          {t("companion.owner-donate")}{" "}
          <b className="font-semibold text-ink">
            {formatNumber(donateAmount)} {t("base.vnd")}
          </b>
        </i>
        <i className="block text-12">{startDay(companion)}</i>
      </span>
    </button>
  );
}
