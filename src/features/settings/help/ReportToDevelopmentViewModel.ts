import { isNullOrEmpty, isValidPhone } from "../../../core/formats/validation.ts";
import { logError } from "../../../core/log.ts";
import { BusinessException, isLost } from "../../../core/server/failures.ts";
import { Form, type Check } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { sendFeedbackPictures } from "../../media/upload/uploadMedia.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { ReportClient } from "./ReportClient.ts";
import { reportTopicCode, type ReportTopic } from "./reportTopics.ts";

export interface Report {
  readonly topic: ReportTopic;
  readonly name: string;
  readonly phone?: string;
  readonly email: string;
  readonly content: string;
  readonly images?: readonly File[];
}

const missing = (label: string) => t("report-to-development.validate-error-content", t(label).toLowerCase());

function checks({ topic, name, phone, email, content }: Partial<Report>): Check<Report>[] {
  const number = phone?.trim() ?? "";
  return [
    ["topic", !topic, t("report-to-development.validate-error-topic")],
    ["name", isNullOrEmpty(name), missing("register.fullname")],
    ["phone", number !== "" && !isValidPhone(number), t("error.invalid-phone")],
    ["email", isNullOrEmpty(email), missing("login.email")],
    ["content", isNullOrEmpty(content), missing("report-to-development.content")],
  ];
}

const tellFailure = (failure: unknown): void =>
  showErrorMessage(
    isLost(failure)
      ? t("report-to-development.report-may-have-arrived")
      : t("report-to-development.report-error-message"),
  );

/** What somebody writes to the developers of the app. */
export class ReportToDevelopmentViewModel extends Form<Report> {
  constructor(begun: Partial<Report> = {}) {
    super({ checks, tellsAll: true });
    super.change(begun);
  }

  /** Fills in who writes, as far as they haven't done so themselves. */
  async loadData(): Promise<void> {
    try {
      const { fullname, phone, email } = await this.ask(UserClient.loadUserProfile);
      this.prefill({ name: fullname, phone: phone ?? "", email: email ?? "" });
    } catch (failure) {
      if (failure instanceof BusinessException) showFailure(failure);
      else logError("The profile isn't filled in", failure);
    }
  }

  /** An error that shows stays until its field is right. */
  override change(changes: Partial<Report>): void {
    const { errors } = this.state;
    super.change(changes);
    for (const [field, isWrong, error] of checks(this.state.values))
      if (isWrong && field in changes && errors[field] !== undefined) this.mark([field], error);
  }

  /** True when the server has it. Otherwise the user has been told, and everything stays. */
  async send(): Promise<boolean> {
    return (await this.submit((report) => attempt(() => this.deliver(report), {}, tellFailure))) === true;
  }

  private async deliver({ topic, name, phone = "", email, content, images = [] }: Report): Promise<boolean> {
    const mediaUploadSessionId = images.length > 0 ? await sendFeedbackPictures(images) : null;
    if (mediaUploadSessionId === undefined) return false;
    await ReportClient.report({
      topicType: reportTopicCode[topic],
      fullName: name,
      phoneNumber: phone,
      email,
      description: content,
      mediaUploadSessionId,
    });
    return true;
  }
}
