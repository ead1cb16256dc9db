import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MLinearAppBar } from "../../../widgets/bars/MLinearAppBar.tsx";
import { ButtonWidget } from "../../../widgets/buttons/ButtonWidget.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { AmountChips } from "../../../widgets/fields/AmountChips.tsx";
import { MoneyField } from "../../../widgets/fields/MoneyField.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { offerToCollect } from "../accompany.ts";
import { showThanks } from "./DialogThankView.tsx";
import { RegisterCompanionViewModel, shareOf } from "./RegisterCompanionViewModel.ts";

function Header({ campaign }: { campaign: DonateTarget }): ReactNode {
  const { owner, name, targetAmount } = campaign;
  return (
    <div className="flex flex-col items-center gap-2 px-4 pt-6 text-center">
      <h2 className="text-display-large text-16">{t("companion.accompany")}</h2>
      <CircleUserAvatar photo={owner.profilePhoto} size={68} ringWidth={2} gap={2} />
      <Name className="text-16 font-semibold text-primary">{owner.fullname}</Name>
      <p className="text-headline-medium wrap-anywhere">
        <i>{t("companion.the-campaign")}</i>
        <b className="my-1 block font-semibold text-ink">“{name}”</b>
        {t("companion.with-scope")}{" "}
        <b className="font-semibold whitespace-nowrap text-primary">
          {formatNumber(targetAmount)} {t("base.vnd")}
        </b>
      </p>
    </div>
  );
}

interface InputProps {
  readonly campaign: DonateTarget;
  readonly model: RegisterCompanionViewModel;
}

function InputMoney({ campaign: { targetAmount }, model: { form, shares } }: InputProps): ReactNode {
  const field = useField(form, "money");
  const chosen = shares.find((percent) => shareOf(targetAmount, percent) === field.value);
  return (
    <div className="px-4 py-6">
      <MoneyField
        {...field}
        widgetLabelText={
          <>
            <span className="text-display-large block text-16">{t("companion.scope-call-companion")}</span>
            <span className="text-headline-small block">{t("companion.enter-the-amount-call-companion")}</span>
          </>
        }
        hintText="0"
        mostDigits={15}
        isMain
      />
      <div className="mt-4">
        <AmountChips
          choices={shares}
          writtenAs={(percent) => `${percent} %`}
          selected={chosen}
          onSelected={(percent) => form.change({ money: shareOf(targetAmount, percent) })}
          columns="grid-cols-4"
        />
      </div>
    </div>
  );
}

/** For who has offered another amount before: by a try whose answer got lost, or on another phone. That one counts. */
const tellOffered = (targetAmount: number): Promise<void> =>
  showGeneralDialog({
    title: t("companion.offered-before-title"),
    message: t("companion.offered-before", formatNumber(targetAmount)),
    okText: t("base.close"),
  }).result;

interface Props {
  readonly donateTargetId: string;
  /** Whose goal is raised; without one, the user begins to collect. */
  readonly companionId?: string | undefined;
  /** What they had typed before they had to sign in again. */
  readonly money?: number | undefined;
}

/** Where somebody says how much they want to collect for a campaign. */
export default function RegisterCompanionScreen({ donateTargetId, companionId, money }: Props): ReactNode {
  const route = useRoute<string>();
  const model = useOwnViewModel(() => new RegisterCompanionViewModel({ donateTargetId, companionId, money }));
  useGoesOnAfterLogin(() => {
    const typed = model.form.state.values;
    return model.form.isChanged ? () => offerToCollect({ donateTargetId, companionId, ...typed }) : undefined;
  });
  const { value, failure, loading } = useViewState(model.records, (state) => state);
  const hasAmount = useViewState(model.form, ({ values }) => values.money !== undefined);
  const isEdit = companionId !== undefined;

  const tellStopped = async () => {
    const dialog = { title: t("base.oops"), message: t("companion.campaign-stopped"), okText: t("base.quit") };
    await showGeneralDialog(dialog).result;
    route.close();
  };
  /** Leads to their page as a companion. Who has gone on to something else isn't taken away from it, but reads that it is done. */
  const goOn = (id: string | null | undefined, done: string) => {
    const isHere = navigator.topPage === route;
    if (!isHere) showSuccessMessage(done);
    route.close((isHere && id) || undefined); // without an id, their page can't be opened
  };
  const register = async () => {
    const companion = await model.onRegisterCompanion();
    if (companion === "stopped") return tellStopped();
    if (!companion || !value) return;
    const { targetAmount } = companion;
    const isAsOffered = targetAmount == null || targetAmount === model.form.state.values.money;
    if (!isAsOffered) await tellOffered(targetAmount);
    else if (navigator.topPage === route) await showThanks({ campaign: value.campaign, companion });
    goOn(companion.id, t("companion.register-success"));
  };
  const save = async () => {
    const isSaved = await model.onSaveChange();
    if (isSaved === "stopped") await tellStopped();
    else if (isSaved) goOn(companionId, t("post.edit-post-success"));
  };
  const isGone = isEdit && value !== undefined && !value.companion;
  const error = isGone ? "NOT_FOUND" : value || loading ? undefined : errorScreenType(failure);

  return (
    <>
      <MLinearAppBar title={t(isEdit ? "companion.edit-register-companion" : "companion.register-companion")} />
      {value && !isGone ? (
        <>
          <div className="min-h-0 grow overflow-y-auto">
            <Header campaign={value.campaign} />
            <InputMoney campaign={value.campaign} model={model} />
          </div>
          <ButtonWidget
            text={t(isEdit ? "companion.save-change" : "companion.register")}
            onPressed={hasAmount ? () => void (isEdit ? save() : register()) : undefined}
          />
        </>
      ) : error ? (
        <ErrorContent type={error} onReload={() => void model.records.load()} />
      ) : (
        <LoadingIndicator />
      )}
    </>
  );
}
