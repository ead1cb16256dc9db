import { useState, type ReactNode } from "react";
import IconRemove from "~icons/tabler/trash";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { EditorStep } from "../../../widgets/pages/EditorStep.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { StepIndicator } from "../../../widgets/StepIndicator.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { loadSituation } from "../detailSituation.ts";
import { openAddSituation, openDetailSituation } from "../routes.ts";
import type { WholeSituation } from "../WholeSituation.ts";
import { AddSituationViewModel } from "./AddSituationViewModel.ts";
import { askToDelete } from "./askToDelete.ts";
import { DescriptionPage } from "./DescriptionPage.tsx";
import { InformationPage } from "./InformationPage.tsx";

interface Props {
  /** What its reporter had to leave. */
  readonly begun?: AddSituationViewModel | undefined;
}

/** Where somebody reports a person or household in need, or edits the report of that id. */
export default function AddSituationScreen({
  situationId,
  begun,
}: Props & { readonly situationId?: string }): ReactNode {
  if (situationId === undefined) return <Editor begun={begun} />;
  return (
    <ToEdit title={t("situation.edit-situation")} load={() => new Loaded(() => loadSituation(situationId))}>
      {(situation) => <Editor situation={situation} begun={begun} />}
    </ToEdit>
  );
}

function Editor({ situation, begun }: Props & { readonly situation?: WholeSituation }): ReactNode {
  const route = useRoute();
  const model = useOwnViewModel(() => new AddSituationViewModel(situation, begun));
  const [step, setStep] = useState(1);
  const isTyping = useIsKeyboardOpen();

  useMayLeave(
    () =>
      !model.isChanged ||
      confirmCloseDialog({
        title: t(situation ? "donation.confirm-quit-update-title" : "donation.confirm-quit-create-title"),
        message: t("situation.message-quit-create-situation"),
        okText: t("base.quit"),
      }),
  );

  useGoesOnAfterLogin(() =>
    model.isChanged
      ? () => openAddSituation({ ...(situation && { situationId: situation.id }), begun: model })
      : undefined,
  );

  const save = async () => {
    const saved = await model.save();
    if (!saved) return;
    // Who has gone on to something else isn't taken away from it.
    if (navigator.topPage !== route)
      showSuccessMessage(t(situation ? "post.edit-post-success" : "situation.create-situation-success"));
    else if (!situation) void openDetailSituation({ situationId: saved.id });
    route.close(); // going back from a new situation leads to where the editor was opened
  };

  return (
    <>
      <MAppBar
        title={t(situation ? "situation.edit-situation" : "situation.add-new-situation")}
        centerTitle
        actions={
          situation && (
            <button
              type="button"
              aria-label={t("search.delete")}
              onClick={() => void askToDelete(situation.id)}
              className="px-4 py-2.5 text-primary"
            >
              <IconRemove className="size-5" />
            </button>
          )
        }
      />
      <EditorStep step={step} stepCount={2}>
        {step === 1 ? (
          <DescriptionPage form={model.description} coverUrl={situation?.photos?.[0]?.url ?? situation?.thumbnail} />
        ) : (
          <InformationPage form={model.information} />
        )}
      </EditorStep>
      {!isTyping && (
        <div className="shrink-0 px-4 pt-3 pb-safe">
          <StepIndicator currentStep={step} stepCount={2} marksDone={false} />
          <ButtonRow className="py-3">
            {step === 1 ? (
              <PrimaryButton text={t("base.next")} onPressed={() => model.description.check() && setStep(2)} />
            ) : (
              <>
                <SecondaryButton text={t("base.go-back")} onPressed={() => setStep(1)} />
                <PrimaryButton text={t("base.finish2")} onPressed={() => void save()} />
              </>
            )}
          </ButtonRow>
        </div>
      )}
    </>
  );
}
