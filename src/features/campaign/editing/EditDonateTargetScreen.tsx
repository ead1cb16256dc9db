import { useEffect, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToSave } from "../../../widgets/dialogs/askToSave.tsx";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { CoverInput } from "../../media/inputs/CoverInput.tsx";
import { campaigns } from "../campaigns.ts";
import { AccountFields } from "../information/AccountFields.tsx";
import { InformationFields } from "../information/InformationFields.tsx";
import { normalizeSyntax } from "../information/syntax.ts";
import type { DonateTarget } from "../records.ts";
import { openEditDonateTarget } from "../routes.ts";
import { askToDelete } from "./askToDelete.ts";
import { EditDonateTargetViewModel } from "./EditDonateTargetViewModel.ts";

interface EditorProps {
  readonly model: EditDonateTargetViewModel;
  readonly campaign: DonateTarget;
}

/** What can be changed, under its cover. */
function Fields({ model, campaign }: EditorProps): ReactNode {
  const { canUpdate, canUpdateSyntax, payment, photo } = campaign;
  const syntax = useField(model.receiving, "syntax");
  return (
    <div className="min-h-0 grow overflow-y-auto">
      <CoverInput
        {...useField(model.information, "banner")}
        photo={photo}
        buttonText={t("post.chose_cover_image")}
        sheetButtonText={t("base.update")}
      />
      <div className="flex flex-col gap-4 p-4">
        {!canUpdate && (
          <p className="mb-2 rounded-lg border border-[#fdd84e] bg-[#fee471] p-4 text-14 text-[#785203]">
            {t("donation.warning-edit-donate-target")}
          </p>
        )}
        <h2 className="text-display-large">{t("donation.setting-target")}</h2>
        <InformationFields form={model.information} canChangeGoal={canUpdate === true} />
        {payment && (
          <AccountFields
            syntax={syntax}
            canChangeSyntax={canUpdateSyntax === true}
            accounts={[payment.bankAccount]}
            accountId={payment.bankAccount.id}
          />
        )}
      </div>
    </div>
  );
}

/** Who changes the code may have told it to people already. */
const confirmSyntax = (syntax: string): Promise<boolean> =>
  ask({
    newStyle: true,
    title: t("donation.update-syntax-information"),
    message: t("donation.content-popup-update-syntax-information"),
    replaceText: [normalizeSyntax(syntax) || t("base.not-setup")],
    highlightStyle: "font-bold",
    okText: t("base.confirm"),
    cancelText: t("base.cancel"),
  });

function BottomBar({ model, campaign, onSave }: EditorProps & { readonly onSave: () => Promise<void> }): ReactNode {
  const { value: paused = false, onChanged: setPaused } = useField(model.receiving, "paused");
  const update = async () => {
    const { syntax = "" } = model.receiving.state.values;
    const needsConsent = campaign.canUpdateSyntax && model.isSyntaxChanged;
    if (!needsConsent || (await confirmSyntax(syntax))) await onSave();
  };
  return (
    <footer className="relative shrink-0 bg-white pb-safe shadow-top">
      <div className="flex flex-col gap-2 px-4 py-3">
        <MSwitchListTile type="SwitchLeft" title={t("donation.pause-donation")} value={paused} onChanged={setPaused} />
        <PrimaryButton text={t("base.update")} padding="px-4 py-3.5" onPressed={() => void update()} />
      </div>
    </footer>
  );
}

interface Props {
  readonly donateTargetId: string;
  /** What its owner had to leave. */
  readonly begun?: EditDonateTargetViewModel;
}

/** Where a campaign's owner changes, pauses or deletes it. Gives "deleted" when it is no more. */
export default function EditDonateTargetScreen({ donateTargetId, begun }: Props): ReactNode {
  const route = useRoute<"deleted">();
  const model = useOwnViewModel(() => new EditDonateTargetViewModel(donateTargetId, begun));
  const { value, failure } = useViewState(model.campaign, (state) => state);
  const campaign = useRecord(campaigns, value) ?? value;
  const isTyping = useIsKeyboardOpen();
  useEffect(() => void model.load(), [model]);

  const save = async () => {
    if (!(await model.save())) return;
    route.close();
    showToastSuccessMessage(t("donation.update-donate-target-success"));
  };
  useAskToSave({ isChanged: () => model.isChanged, save, cancelText: t("base.ignore-changed") });
  useGoesOnAfterLogin(() =>
    model.isChanged ? () => openEditDonateTarget({ donateTargetId, begun: model }) : undefined,
  );

  const remove = async (deleted: DonateTarget) => {
    if (await askToDelete(deleted)) route.close("deleted");
  };

  return (
    <ErrorScreenContainer failure={campaign ? undefined : failure} onReload={() => void model.load()}>
      <MAppBar
        title={t("donation.edit-target")}
        actions={
          campaign?.canUpdate && (
            <button
              type="button"
              onClick={() => void remove(campaign)}
              className="text-title-small min-h-10 px-4 text-14"
            >
              {t("base.delete")}
            </button>
          )
        }
      />
      {campaign ? (
        <>
          <Fields model={model} campaign={campaign} />
          {!isTyping && <BottomBar model={model} campaign={campaign} onSave={save} />}
        </>
      ) : (
        <LoadingIndicator />
      )}
    </ErrorScreenContainer>
  );
}
