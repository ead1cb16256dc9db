import { useEffect, useState, type ReactNode } from "react";
import { connectLayers } from "../../src/app/connectLayers.ts";
import { openSession } from "../../src/core/server/session.ts";
import { ItemDonateTarget } from "../../src/features/campaign/cards/ItemDonateTarget.tsx";
import { DonateClient } from "../../src/features/campaign/DonateClient.ts";
import type { DonateTarget, DonateTargetNullable } from "../../src/features/campaign/records.ts";
import { openListDonateTarget, openShortDetailDonateTarget } from "../../src/features/campaign/routes.ts";
import { secureStore } from "../../src/platform/secureStore.ts";

connectLayers();
await openSession(await secureStore());

const OWNER = "3";

/** Somebody's campaigns, as their page shows them, with the way to all of them and to the short form of each. */
export default function Campaigns(): ReactNode {
  const [shown, setShown] = useState<readonly DonateTarget[]>([]);
  useEffect(() => {
    void DonateClient.getListDonateTarget(undefined, OWNER).then(({ list }) => setShown(list));
  }, []);
  const openShort = async (id: string) => {
    const campaign: DonateTargetNullable = { ...(await DonateClient.getDonateTarget(id)), filterCode: "ANOTHER" };
    void openShortDetailDonateTarget({ campaign });
  };
  return (
    <div className="pt-safe flex min-h-0 grow flex-col gap-4 overflow-auto p-4">
      <button type="button" onClick={() => void openListDonateTarget({ userId: OWNER })}>
        all
      </button>
      {shown.map((campaign) => (
        <div key={campaign.id}>
          <ItemDonateTarget width={340} height={238} data={campaign} isOwner={false} />
          <button type="button" onClick={() => void openShort(campaign.id)}>
            short: {campaign.name}
          </button>
        </div>
      ))}
    </div>
  );
}
