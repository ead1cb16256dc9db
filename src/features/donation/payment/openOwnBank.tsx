import featurePicture from "../../../assets/images/popups/feature_on_working.svg";
import { parseAddress } from "../../../core/formats/webAddress.ts";
import { getConfig } from "../../../core/records/ConfigViewModel.ts";
import { t } from "../../../core/texts.ts";
import { logEvent } from "../../../platform/analytics/analytics.ts";
import { openOutside } from "../../../platform/openOutside.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { campaignParameters } from "../../campaign/campaignParameters.ts";
import type { DonateResponse } from "../records.ts";

/** Opens the bank's app on a transfer, or its page when the app isn't there. */
async function openTransfer(link: string | null | undefined): Promise<boolean> {
  const url = parseAddress(link ?? "");
  if (url?.protocol !== "https:") return false;
  return (await openOutside(`tavrek://?${url.search.slice(1)}`)) || openOutside(url.href);
}

/** Hands a donation to the app of our own bank, which then has the whole transfer filled in. */
export async function openOwnBank({ id, amount, donateTarget, payment }: DonateResponse): Promise<void> {
  const parameters = { ...(donateTarget && campaignParameters(donateTarget)), transaction_id: id, amount };
  const config = await getConfig();
  if (config?.allowDeepLink !== true) {
    logEvent("click_transfer_by_tavrek_error", { ...parameters, allowDeepLink: false });
    showGeneralDialog({
      title: t("base.feature-upgrading"),
      titleStyle: "text-display-large text-18",
      message: t("donation.please-use-other-donate-method"),
      icon: <Drawing src={featurePicture} width={200} height={150} />,
      okText: t("base.close"),
      buttonWidth: 250,
    });
  } else if (await openTransfer(payment.tavrekAppDeepLinkUrl)) {
    logEvent("click_transfer_by_tavrek", parameters);
  } else {
    logEvent("click_transfer_by_tavrek_error", { ...parameters, can_not_launch: true });
    showErrorMessage(t("donation.please-use-other-donate-method"));
  }
}
