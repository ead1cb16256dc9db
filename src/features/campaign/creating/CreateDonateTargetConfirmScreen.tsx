import { useState, type ReactNode } from "react";
import confirmPicture from "../../../assets/images/popups/create_donate_target_confirm.svg";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { LoadingButton } from "../../../widgets/buttons/LoadingButton.tsx";
import { RoundedLoadingButtonController } from "../../../widgets/buttons/RoundedLoadingButton.tsx";
import { showToastSuccessMessage, showWarningMessage } from "../../../widgets/dialogs/messages.tsx";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import type { DonateTarget } from "../records.ts";
import { campaignDraft } from "./CampaignDraft.ts";
import { GiveUpButton } from "./GiveUpButton.tsx";
import { openConfirmShareFacebook } from "./steps.ts";

const share = ({ permalink, owner }: DonateTarget) =>
  openConfirmShareFacebook({
    link: permalink,
    message: t("donation.share-donate-target-feed-message", owner.fullname),
  });

/** The last look back before everybody sees the campaign. */
export default function CreateDonateTargetConfirmScreen(): ReactNode {
  const route = useRoute<true>();
  const [draft] = useState(campaignDraft);
  const [plain] = useState(() => new RoundedLoadingButtonController());
  const [shared] = useState(() => new RoundedLoadingButtonController());
  const isBusy = useViewState(draft.beginning, (state) => state.isSubmitting);
  // All steps are left then. Should it fail, the draft is still there.
  useMayLeave(() => {
    if (!isBusy) return true;
    showWarningMessage(t("base.goes-on"));
    route.close(true);
    return true;
  });

  const publish = async (button: RoundedLoadingButtonController) => {
    button.start();
    const created = await draft.publish();
    button.stop();
    if (!created) return;
    showToastSuccessMessage(t("donation.create-donate-target-success")); // beside what the server has refused to change
    if (button === shared && navigator.topPage === route) await share(created);
    route.close(true);
  };

  return (
    <>
      <MAppBar backButton={isBusy ? <CloseButton /> : <GiveUpButton />} />
      <div inert={isBusy} className="flex min-h-0 grow flex-col overflow-y-auto px-4 pb-safe">
        <div className="m-auto flex w-full flex-col items-center gap-4 py-4 text-center">
          <Drawing src={confirmPicture} width={178} height={150} />
          <h1 className="text-display-large text-18 text-primary">{t("donation.update-donate-target-confirm")}</h1>
          <p className="text-14 whitespace-pre-line">
            {t("donation.create-donate-target-warning1")} {t("donation.create-donate-target-warning2")}{" "}
            {t("donation.create-donate-target-warning3")}
            {"\n\n"}
            {t("donation.create-donate-target-warning4")}
            {"\n"}
          </p>
          <LoadingButton text={t("base.promulgate")} controller={plain} onPressed={() => void publish(plain)} />
          <LoadingButton
            text={t("base.promulgate-share-fb")}
            controller={shared}
            onPressed={() => void publish(shared)}
            color="bg-white ring-1 ring-primary ring-inset"
            textColor="text-primary"
          />
          <button type="button" onClick={() => route.close()} className="text-title-small min-h-10 px-4">
            {t("base.continue-editing")}
          </button>
        </div>
      </div>
    </>
  );
}
