import { useState, type ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { WaitingPage } from "../../../widgets/pages/WaitingPage.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { CoverInput } from "../../media/inputs/CoverInput.tsx";
import { ImageInput } from "../../media/inputs/ImageInput.tsx";
import { InformationFields } from "../information/InformationFields.tsx";
import { openCreateDonateTarget } from "../routes.ts";
import { campaignDraft, dropDraft } from "./CampaignDraft.ts";
import { CompanionSettings } from "./CompanionSettings.tsx";
import { confirmCloseDonatetarget } from "./confirmCloseDonatetarget.tsx";
import { StepBar } from "./StepBar.tsx";
import { openStory } from "./steps.ts";

/** What the campaign is about. */
function FirstStep(): ReactNode {
  const route = useRoute();
  const [draft] = useState(campaignDraft);
  const { information, beginning } = draft;

  useMayLeave(async () => {
    const leaves = !draft.isBegun || (await confirmCloseDonatetarget());
    if (leaves) dropDraft();
    return leaves;
  });
  useGoesOnAfterLogin(() => (draft.isBegun ? openCreateDonateTarget : undefined));

  const next = async () => {
    if ((await draft.checkInformation()) && (await openStory<true>())) route.close();
  };

  return (
    <>
      <MAppBar title={t("post.create_donate_target")} backButton={<CloseButton />} />
      <div className="min-h-0 grow overflow-y-auto">
        <CoverInput {...useField(information, "banner")} buttonText={t("base.choose-background")} />
        <div className="flex flex-col gap-4 p-4">
          <ImageInput {...useField(beginning, "images")} title={t("donation.illustration-image")} />
          <InformationFields form={information} />
          <CompanionSettings form={beginning} />
        </div>
      </div>
      <StepBar step={1} onNext={() => void next()} />
    </>
  );
}

/** Where somebody begins a campaign. Who comes back while theirs is on its way waits for what becomes of it. */
export default function CreateDonateTargetScreen(): ReactNode {
  const [{ beginning }] = useState(campaignDraft);
  const isOnItsWay = useViewState(beginning, (state) => state.isSubmitting);
  const [waits] = useState(isOnItsWay);
  return waits && isOnItsWay ? <WaitingPage /> : <FirstStep />;
}
