import type { ReactNode } from "react";
import type { AccountType } from "../../core/enumerations.ts";
import { t } from "../../core/texts.ts";
import { CircleUserAvatar } from "../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../widgets/texts/Name.tsx";
import { useAsNow } from "../profile/useAsNow.ts";
import { openUserPage } from "../userPage/routes.ts";
import { WholeRanking } from "./cards/WholeRanking.tsx";
import { topFundraisingListProvider, topFundraisingTitle, type Fundraiser } from "./topFundraisers.ts";

function Portrait({ fundraiser }: { fundraiser: Fundraiser }): ReactNode {
  const { id, fullname, profilePhoto } = useAsNow(fundraiser);
  return (
    <button
      type="button"
      onClick={() => void openUserPage({ userId: id })}
      className="flex h-30 w-full flex-col items-center gap-1.5 px-2"
    >
      <CircleUserAvatar photo={profilePhoto} size={62} ringWidth={1.5} gap={0.5} plainRing />
      <Name lines={2} className="text-title-large">
        {fullname}
      </Name>
    </button>
  );
}

const drawFundraiser = (fundraiser: Fundraiser) => <Portrait fundraiser={fundraiser} />;

/** The organisations or the people that raise the most. */
export default function TopFundraisingListScreen({ type }: { type: AccountType }): ReactNode {
  return (
    <WholeRanking
      title={t(topFundraisingTitle[type])}
      find={(keyword) => topFundraisingListProvider({ type, keyword })}
      columns={3}
      itemSize={120}
    >
      {drawFundraiser}
    </WholeRanking>
  );
}
