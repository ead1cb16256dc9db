import type { ReactNode } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { chooseFromSheet } from "../../../widgets/sheets/chooseFromSheet.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { SheetHead } from "../../../widgets/sheets/SheetHead.tsx";
import type { ReportPostRequest } from "../../feed/records.ts";
import { ownerOf, type PostedKind, type PostedObject } from "../feedObjects.ts";
import { blockUser } from "./blockUser.ts";
import { reportFeedObject, reportRoomChat, reportUser } from "./complaints.ts";
import { CONTENT_REASONS, USER_REASONS, type ReportReason } from "./reportReasons.ts";

interface ConfirmReportProps {
  readonly title: string;
  readonly content: string;
  readonly button: string;
}

/** Says what a reason means, before it is sent. */
function ConfirmReport({ title, content, button }: ConfirmReportProps): ReactNode {
  const route = useRoute<boolean>();
  return (
    <Sheet name={title} hasHandle className="gap-2 p-4">
      <SheetHead title={title} />
      <p className="text-headline-medium mb-4">{content}</p>
      <PrimaryButton text={button} onPressed={() => route.close(true)} />
    </Sheet>
  );
}

/** Asks what is wrong. Gives nothing when the user leaves. */
async function chooseReason(
  title: string,
  reasons: readonly ReportReason[],
  button: string,
): Promise<ReportPostRequest | undefined> {
  const data = reasons.map((reason) => ({ id: reason.code, title: t(reason.title) }));
  const reasonCode = await chooseFromSheet({ title, data, showArrow: true });
  const reason = reasons.find(({ code }) => code === reasonCode);
  if (!reason) return undefined;
  const content = t(reason.content);
  const confirm = <ConfirmReport title={t(reason.title)} content={content} button={button} />;
  const isSure = await navigator.open<boolean>(confirm, { kind: "sheet" }).result;
  return isSure ? { reasonCode: reason.code, reasonMessage: content } : undefined;
}

function thank(fullname?: string | null): void {
  showGeneralDialog({
    title: t("report-post-menu.thank-you"),
    message: fullname ? t("report-post-menu.text-popup-report") : t("report-post-menu.text-popup-report-nobody"),
    replaceText: [fullname ?? ""],
    okText: t("report-post-menu.close"),
  });
}

const TITLES: Record<PostedKind, string> = {
  post: "report-post-menu.report-post",
  donateTarget: "report-post-menu.report-post",
  event: "report-post-menu.report-event",
  milestone: "report-post-menu.report-milestone",
};

/** Lets the user complain about something that was posted. */
export async function showMenuReportPost(object: PostedObject): Promise<void> {
  const report = await chooseReason(t(TITLES[object.kind]), CONTENT_REASONS, t("report-post-menu.report"));
  if (report && (await reportFeedObject(object, report))) thank(ownerOf(object)?.fullname);
}

/** Lets the user complain about a conversation. */
export async function showMenuReportRoomChat(roomId: string): Promise<void> {
  const title = t("report-post-menu.report-room-chat-message");
  const report = await chooseReason(title, CONTENT_REASONS, t("report-post-menu.report"));
  if (!report || !(await reportRoomChat(roomId, report))) return;
  showToastSuccessMessage(t("report-post-menu.report-room-chat-message-success"));
  thank();
}

/** Asks what is wrong with a comment; whoever shows the comment sends it. */
export const showMenuReportPostComment = (): Promise<ReportPostRequest | undefined> =>
  chooseReason(t("comment-post.report-comment"), CONTENT_REASONS, t("account-report.report"));

interface ReportedUser {
  readonly id: string;
  readonly fullname?: string | null | undefined;
}

/** Lets the user complain about somebody, and then block them. */
export async function showMenuReportUser(user: ReportedUser, onBlockUserConfirmed?: () => void): Promise<void> {
  const { topPage } = navigator;
  const report = await chooseReason(t("account-report.account-report"), USER_REASONS, t("account-report.report"));
  if (!report || !(await reportUser(user.id, report))) return;
  // Who has gone on to something else isn't taken away from it.
  offerToBlock(user, navigator.topPage === topPage ? onBlockUserConfirmed : undefined);
}

/** Thanks for a report, and lets the user block whom it was about. */
export function offerToBlock(user: ReportedUser, onBlockUserConfirmed?: () => void): void {
  const fullname = user.fullname ?? "";
  showGeneralDialog({
    title: t("account-report.thank-you"),
    message: t("account-report.text-popup-report"),
    replaceText: [fullname, fullname],
    okText: t("account-report.block-account"),
    onOk: async (close) => {
      close();
      if (await blockUser(user)) onBlockUserConfirmed?.();
    },
    cancelText: t("report-post-menu.close"),
  });
}
