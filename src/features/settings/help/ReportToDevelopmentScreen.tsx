import { useEffect, type ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { BottomButtonShadow, getBottomPadding } from "../../../widgets/buttons/BottomButtonShadow.tsx";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MDropdownField } from "../../../widgets/fields/MDropdownField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { openReportToDevelopment } from "../routes.ts";
import { ReportPictures } from "./ReportPictures.tsx";
import { ReportToDevelopmentViewModel, type Report } from "./ReportToDevelopmentViewModel.ts";
import { reportTopicCode, reportTopics, reportTopicTitle, toReportTopic } from "./reportTopics.ts";

interface Props {
  /** What was filled in before its author had to sign in again. */
  readonly begun?: Partial<Report>;
}

/** Where the user writes to the developers of the app. */
export default function ReportToDevelopmentScreen({ begun }: Props): ReactNode {
  const model = useOwnViewModel(() => new ReportToDevelopmentViewModel(begun));
  useGoesOnAfterLogin(() => (model.isChanged ? () => openReportToDevelopment({ begun: model.edits }) : undefined));
  const route = useRoute();
  const { value: topic, onChanged: chooseTopic, ...topicField } = useField(model, "topic");
  useEffect(() => void model.loadData(), [model]);
  useMayLeave(
    () =>
      !model.isChanged ||
      confirmCloseDialog({
        title: t("base.are-you-sure"),
        message: t("base.confirm-quit-form"),
        okText: t("base.quit"),
      }),
  );

  const send = async () => {
    if (!(await model.send())) return;
    showSuccessMessage(t("report-to-development.report-success-message"));
    route.close();
  };

  return (
    <>
      <MAppBar title={t("base.report-to-development")} />
      <div
        className="min-h-0 grow overflow-y-auto"
        style={{ paddingBottom: getBottomPadding(), scrollPaddingBottom: getBottomPadding() }}
      >
        <div className="flex flex-col gap-4 p-4">
          <MDropdownField
            {...topicField}
            labelText={t("report-to-development.topic")}
            hintText={t("report-to-development.choose-topic")}
            showRequired
            enabled
            items={reportTopics.map((each) => ({ label: t(reportTopicTitle[each]), value: reportTopicCode[each] }))}
            value={topic && reportTopicCode[topic]}
            onChanged={(code) => chooseTopic(toReportTopic(code))}
          />
          <MTextFormField
            {...useField(model, "name")}
            labelText={t("register.fullname")}
            hintText={t("report-to-development.type-full-name")}
            textCapitalization="words"
          />
          <div>
            <MTextFormField
              {...useField(model, "phone")}
              labelText={t("update-profile.phone")}
              hintText={t("report-to-development.type-phone")}
              keyboardType="tel"
            />
            <p className="mt-1 text-12 text-grey">{t("report-to-development.type-phone-description")}</p>
          </div>
          <MTextFormField
            {...useField(model, "email")}
            labelText={t("login.email")}
            hintText={t("report-to-development.type-email")}
            showRequired
            keyboardType="email"
          />
          <MTextFormField
            {...useField(model, "content")}
            labelText={t("report-to-development.content")}
            hintText={t("report-to-development.type-content")}
            showRequired
            textCapitalization="sentences"
            minLines={4}
            maxLines={10}
          />
          <h2 className="text-headline-medium -mb-2">{t("report-to-development.illustration")}</h2>
          <ReportPictures model={model} />
          <p className="-mt-2 text-12 text-grey">{t("report-to-development.image-description")}</p>
        </div>
      </div>
      <BottomButtonShadow text={t("report-to-development.send-report")} onPressed={() => void send()} />
    </>
  );
}
