import { useState, type ReactNode } from "react";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { tellGone } from "../../../widgets/dialogs/tellGone.ts";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { EditorStep } from "../../../widgets/pages/EditorStep.tsx";
import { StepIndicator } from "../../../widgets/StepIndicator.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { whenChosenGone } from "../../situation/choosing/whenChosenGone.ts";
import { GONE } from "../../things/gone.ts";
import type { StepScreen } from "../enumerations.ts";
import type { DistributionPaid } from "../records.ts";
import { openCreateDistributionReport, openDonationReportDetail } from "../routes.ts";
import { SpendingFields } from "../spending/SpendingFields.tsx";
import { KindPage } from "./KindPage.tsx";
import { ReportDraft, type ReportDraftOptions } from "./ReportDraft.ts";
import { ReportPage } from "./ReportPage.tsx";

/** What the editor says of the report that it makes, or of the spending that it adds to one. */
const WORDS = {
  report: {
    quit: "donation.confirm-quit-create-report-title",
    remove: "donation.remove-report",
    saved: "donation.create-distribution-success",
    failed: "donation.create-distribution-failure",
  },
  spending: {
    quit: "donation.confirm-quit-create-spending-title",
    remove: "donation.remove-spending",
    saved: "donation.create-expenditure-success",
    failed: "donation.create-expenditure-failure",
  },
} as const;

/** Where somebody tells how money is spent: of a campaign, of their account, or in a report that is there already. */
export default function CreateDistributionReportScreen(options: ReportDraftOptions): ReactNode {
  const { reportId } = options;
  const route = useRoute<DistributionPaid>();
  const draft = useOwnViewModel(() => new ReportDraft(options));
  const steps: readonly StepScreen[] = reportId === undefined ? ["ONE", "TWO", "THREE"] : ["TWO", "THREE"];
  const words = reportId === undefined ? WORDS.report : WORDS.spending;
  const [at, setAt] = useState(0);
  const step = steps[at]!;
  const isTyping = useIsKeyboardOpen();

  useMayLeave(async () => {
    if (at > 0) {
      setAt(at - 1);
      return false;
    }
    const { quit, remove } = draft.hasReport ? WORDS.spending : WORDS.report;
    return (
      !draft.isChanged ||
      confirmCloseDialog({
        title: t(quit),
        message: t("donation.confirm-quit-create-report-message"),
        okText: t(remove),
      })
    );
  });

  useGoesOnAfterLogin(() =>
    draft.isChanged ? () => openCreateDistributionReport({ ...options, begun: draft }) : undefined,
  );

  const next = () => {
    if (step !== "ONE" || draft.report.check()) setAt(at + 1);
  };

  const save = async () => {
    const refusals = {
      [GONE.donateTarget]: tellGone,
      "invalid-expenditure-id": tellGone, // one that was sent before
      ...whenChosenGone(draft.spending.state.values.situations),
    };
    const saved = await attempt(() => draft.save(), refusals, t(words.failed));
    if (!saved) return;
    showToastSuccessMessage(t(words.saved));
    if (reportId === undefined && navigator.topPage === route) void openDonationReportDetail({ id: saved.reportId });
    route.close(saved.spending); // going back from a new report leads to where the editor was opened
  };

  return (
    <>
      <MAppBar
        title={t(step === "ONE" ? "post.create-report-donate-target" : "donation.add-spending")}
        backButton={at === 0 ? <CloseButton /> : undefined}
      />
      <EditorStep step={at + 1} stepCount={steps.length}>
        {step === "ONE" && <ReportPage draft={draft} />}
        {step === "TWO" && <KindPage form={draft.spending} />}
        {step === "THREE" && <SpendingFields form={draft.spending} />}
      </EditorStep>
      {!isTyping && (
        <div className="shrink-0 px-4 pt-3 pb-safe">
          <StepIndicator currentStep={at + 1} stepCount={steps.length} marksDone={false} />
          <ButtonRow className="py-3">
            {at > 0 && <SecondaryButton key={at} text={t("base.go-back")} onPressed={() => void navigator.back()} />}
            {step === "THREE" ? (
              <PrimaryButton text={t("base.save")} onPressed={() => void save()} />
            ) : (
              <PrimaryButton text={t(step === "ONE" ? "donation.add-spending" : "base.next")} onPressed={next} />
            )}
          </ButtonRow>
        </div>
      )}
    </>
  );
}
