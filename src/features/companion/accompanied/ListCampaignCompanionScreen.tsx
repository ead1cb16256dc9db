import { useCallback, type ReactNode } from "react";
import { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { CampaignRows } from "../../campaign/CampaignRows.tsx";
import { UserClient } from "../../profile/UserClient.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { ItemCampaignCompanion } from "../cards/ItemCampaignCompanion.tsx";
import type { TypeCompanion } from "../enumerations.ts";
import type { CampaignCompanionModel } from "../records.ts";

type Status = Extract<TypeCompanion, "AWAIT" | "ACCOMPANYING" | "END">;

const TITLES: Record<Status, string> = {
  AWAIT: "companion.await",
  ACCOMPANYING: "companion.processing",
  END: "companion.end",
};

function Campaigns({ userId, status }: { userId: string; status: Status }): ReactNode {
  const list = useOwnViewModel(() => new PagedList(UserClient.getCampaigns(userId, status)));
  const drawCampaign = useCallback(
    (companion: CampaignCompanionModel, index: number) => (
      <div className={`px-4 pb-3 ${index === 0 ? "pt-4" : ""}`}>
        <ItemCampaignCompanion companion={companion} onClosed={() => void list.renew()} />
      </div>
    ),
    [list],
  );
  return (
    <CampaignRows list={list} itemSize={132} emptyText={t("post.dont-have-any-target")}>
      {drawCampaign}
    </CampaignRows>
  );
}

interface Props {
  /** Whose they are; without one, the signed-in user's. */
  readonly userId?: string;
  /** The tab that shows first. */
  readonly initialIndex?: number;
}

/** The campaigns that somebody accompanies. Whom they have only asked yet is nobody else's business. */
export default function ListCampaignCompanionScreen({ userId, initialIndex = 0 }: Props): ReactNode {
  const viewerId = useUserLogged()?.id;
  const shownId = userId ?? viewerId;
  const statuses: readonly Status[] = shownId === viewerId ? ["AWAIT", "ACCOMPANYING", "END"] : ["ACCOMPANYING", "END"];
  return (
    <>
      <MAppBar title={t("companion.campaign-donate")} centerTitle />
      {shownId !== undefined && (
        <TabPages
          titles={statuses.map((status) => t(TITLES[status]))}
          initial={initialIndex}
          isScrollable={statuses.length > 2}
        >
          {statuses.map((status) => (
            <Campaigns key={status} userId={shownId} status={status} />
          ))}
        </TabPages>
      )}
    </>
  );
}
