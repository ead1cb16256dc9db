import type { ReactNode } from "react";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { CampaignRows } from "../../campaign/CampaignRows.tsx";
import type { DonateTargetNullable } from "../../campaign/records.ts";
import { accompanyTypeText, type AccompanyType } from "../enumerations.ts";
import { AccompaniedCampaign } from "./AccompaniedCampaign.tsx";
import { AccompaniedCampaignList } from "./accompaniedCampaigns.ts";

const drawCampaign = (campaign: DonateTargetNullable, index: number) => (
  <div className={`px-4 pb-3 ${index === 0 ? "pt-4" : ""}`}>
    <AccompaniedCampaign campaign={campaign} />
  </div>
);

function Campaigns({ type }: { type: AccompanyType }): ReactNode {
  const list = useOwnViewModel(() => new AccompaniedCampaignList(type));
  return (
    <CampaignRows list={list} itemSize={132} emptyText={t("donation.no-donate-target")}>
      {drawCampaign}
    </CampaignRows>
  );
}

const TYPES = ["RUNNING", "END"] as const;

/** The signed-in user's own campaigns that others accompany, or want to. */
export default function ListAccompanyDonateTargetScreen(): ReactNode {
  return (
    <>
      <MAppBar title={t("accompany-donate-target.accompany-donate-target")} centerTitle />
      <TabPages titles={TYPES.map((type) => t(accompanyTypeText[type]))} keepsPages={false}>
        {TYPES.map((type) => (
          <Campaigns key={type} type={type} />
        ))}
      </TabPages>
    </>
  );
}
