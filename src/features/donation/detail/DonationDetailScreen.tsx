import { useEffect, type ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { NetworkException } from "../../../core/server/failures.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { answerFailureOf } from "../../../widgets/dialogs/attempt.ts";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ErrorScreen } from "../../../widgets/pages/ErrorScreen.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { DonateTargetListItemSearch } from "../../campaign/cards/DonateTargetListItemSearch.tsx";
import { ItemSelectDonateTargetNull } from "../../campaign/cards/ItemSelectDonateTargetNull.tsx";
import { openSearchTargetDonation, type ChosenTarget } from "../../campaign/routes.ts";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { openDonationDetail } from "../routes.ts";
import { DonationDetailViewModel, type Remark } from "./DonationDetailViewModel.ts";
import { DonationFacts } from "./DonationFacts.tsx";

interface SectionProps {
  readonly title: string;
  readonly action?: string | undefined;
  readonly onTap?: () => void;
  readonly children: ReactNode;
}

function Section({ title, action, onTap, children }: SectionProps): ReactNode {
  return (
    <section aria-label={title}>
      <div className="flex min-h-10 items-center justify-between gap-4">
        <h2 className="text-14 font-semibold text-grey">{title}</h2>
        {action && (
          <button type="button" onClick={onTap} className="min-h-10 shrink-0 text-14 text-primary">
            {action}
          </button>
        )}
      </div>
      {children}
    </section>
  );
}

interface LoadedDonationProps {
  readonly id: string;
  /** What its receiver had to leave. */
  readonly begun: Partial<Remark> | undefined;
}

function LoadedDonation({ id, begun }: LoadedDonationProps): ReactNode {
  const route = useRoute();
  const model = useOwnViewModel(() => new DonationDetailViewModel(id, begun));
  const { value: donation, failure } = useViewState(model.donateResponse, (state) => state);
  const { value: target, onChanged: select, mayChange } = useField(model, "selectedDonateTarget");
  const note = useField(model, "note");
  const isChanged = useViewState(model, () => model.isChanged);
  const isReceiver = useIsMe(donation?.doneeUser.id);
  useEffect(() => void model.donateResponse.load(), [model]);
  useMayLeave(() => !model.isChanged || confirmCloseUpdate());
  useGoesOnAfterLogin(() => (model.isChanged ? () => openDonationDetail({ id, begun: model.edits }) : undefined));

  const choose = async () => {
    if (!mayChange()) return;
    const chosen = await openSearchTargetDonation<ChosenTarget>({ selectedTarget: target });
    if (chosen?.selected) select(chosen.selected);
  };

  const update = async () => {
    try {
      if (await model.save()) showToastSuccessMessage(t("donation.update-donation-success"));
    } catch (reason) {
      // The words for it blame the campaign, which has nothing to do with a lost connection or sign-in.
      const words = reason instanceof NetworkException ? undefined : t("donation.update-donation-error");
      await answerFailureOf(route, reason, {}, words);
    }
  };

  return (
    <ErrorScreenContainer
      failure={failure}
      hasContent={donation !== undefined}
      onReload={() => void model.donateResponse.load()}
    >
      <MAppBar title={t("donation.donation-detail")} />
      {donation ? (
        <div className="flex min-h-0 grow flex-col bg-fill">
          <div className="flex min-h-0 grow flex-col gap-2 overflow-y-auto px-4 pt-2 pb-4">
            <Section title={t("donation.donation-detail")}>
              <DonationFacts donation={donation} />
            </Section>
            {(isReceiver || target) && (
              <Section
                title={t("donation.donation-donate-target")}
                action={
                  isReceiver
                    ? target
                      ? t("donation.change-donate-target")
                      : t("donation.add-donate-target")
                    : undefined
                }
                onTap={() => void choose()}
              >
                {target ? (
                  <DonateTargetListItemSearch data={target} backgroundColor="bg-white" />
                ) : (
                  <div className="rounded-2xl bg-white p-4">
                    <ItemSelectDonateTargetNull />
                  </div>
                )}
              </Section>
            )}
            {(isReceiver || note.value) && (
              <Section title={t("donation.donation-note")}>
                <MTextFormField
                  {...note}
                  hintText={t("post.input-note-hint")}
                  maxLength={255}
                  maxLines={5}
                  minLines={1}
                  textCapitalization="sentences"
                  enabled={isReceiver}
                  decoration="rounded-2xl bg-white"
                />
              </Section>
            )}
          </div>
          {isReceiver && (
            <div className="shrink-0 bg-white px-4 pb-safe shadow-top">
              <div className="py-3">
                <PrimaryButton
                  text={t("post.edit-event-action")}
                  onPressed={isChanged ? () => void update() : undefined}
                  padding="px-4 py-3.5"
                />
              </div>
            </div>
          )}
        </div>
      ) : (
        <LoadingIndicator />
      )}
    </ErrorScreenContainer>
  );
}

interface Props extends Partial<Pick<LoadedDonationProps, "begun">> {
  readonly id?: string | null | undefined;
}

/** One donation: how much, from whom, for what. Links can lead here without saying which. */
export default function DonationDetailScreen({ id, begun }: Props): ReactNode {
  return id ? <LoadedDonation id={id} begun={begun} /> : <ErrorScreen type="NOT_FOUND" />;
}
