import { isLost } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { EventClient } from "../../event/EventClient.ts";
import { PostClient } from "../../feed/PostClient.ts";
import type { ReportPostRequest } from "../../feed/records.ts";
import { MilestoneClient } from "../../journey/MilestoneClient.ts";
import { MessageClient } from "../../message/MessageClient.ts";
import type { PostedKind, PostedObject } from "../feedObjects.ts";
import { whenGone } from "../gone.ts";

const REQUESTS: Record<PostedKind, (id: string, report: ReportPostRequest) => Promise<void>> = {
  post: PostClient.reportPost,
  donateTarget: DonateClient.reportDonateTarget,
  event: EventClient.reportEvent,
  milestone: MilestoneClient.reportMilestone,
};

/** Each complaint counts and nobody sees their own: where its answer got lost, they decide whether to send it again. */
export function tellComplaintFailed(failure: unknown): void {
  if (isLost(failure)) showErrorMessage(t("report-post-menu.may-have-arrived"));
  else showFailure(failure);
}

/** Complains about something. False when that failed, which the user has then been told. */
export const reportFeedObject = (object: PostedObject, report: ReportPostRequest): Promise<boolean> =>
  isDone([REQUESTS[object.kind], object.record.id, report], whenGone(object), tellComplaintFailed);

/** Complains about somebody. False when that failed, which the user has then been told. */
export const reportUser = (userId: string, report: ReportPostRequest): Promise<boolean> =>
  isDone([PostClient.reportUser, userId, report], {}, tellComplaintFailed);

/** Complains about a conversation. False when that failed, which the user has then been told. */
export const reportRoomChat = (roomId: string, report: ReportPostRequest): Promise<boolean> =>
  isDone([MessageClient.reportRoomChat, roomId, report], {}, tellComplaintFailed);
