import sharePicture from "../../assets/images/share_popup.svg";
import { formatDateTimeToServerDate } from "../../core/formats/dates.ts";
import { t } from "../../core/texts.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { Drawing } from "../../widgets/pictures/Drawing.tsx";
import {
  showToastErrorMessage,
  showToastSuccessMessage,
  showToastWarningMessage,
} from "../../widgets/dialogs/messages.tsx";
import { showPublished } from "../composer/publishing.ts";
import { CharityJourneyClient } from "./CharityJourneyClient.ts";
import { journeys } from "./journeys.ts";
import type { CharityJourneyModel } from "./records.ts";

/** Shares a stop as a post. It shows once the server has done it. */
async function share(journey: CharityJourneyModel): Promise<void> {
  const { id } = journey;
  const refused = () => showToastErrorMessage(t("charity-journey.shared-to-feed-fail"));
  if (!(await isDone(() => CharityJourneyClient.shareToFeed(id), refused))) return;
  journeys.keepUnknown([journey]);
  journeys.change(id, { shared: true, sharedDate: formatDateTimeToServerDate(new Date()) });
  showPublished({ kind: "journey", record: journeys.get(id) ?? journey });
  showToastSuccessMessage(t("charity-journey.shared-to-feed-success"));
}

/** Offers the owner of a journey to share one of its stops, given with its place in the journey, from 0 on. */
export function shareCharityToFeed(journey: CharityJourneyModel, index: number): void {
  if (journey.shared) {
    showToastWarningMessage(t("charity-journey.you-shared-to-feed"));
    return;
  }
  showGeneralDialog({
    icon: <Drawing src={sharePicture} width={234} height={162} />,
    title: t("journey.journey"),
    titleStyle: "font-brush text-24 text-primary",
    message: `${t("journey.rt-share-journey-1", index + 1)} ***** ${t("journey.rt-share-journey-2")}.`,
    replaceText: [journey.donateTarget?.name ?? ""],
    highlightStyle: "font-medium text-primary",
    topButtonText: t("base.close"),
    okText: t("base.share"),
    onOk: (close) => {
      close();
      void share(journey);
    },
  });
}
