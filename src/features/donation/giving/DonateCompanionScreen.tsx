import { useEffect, type ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { saysGone } from "../../../core/server/failures.ts";
import { useField } from "../../../core/state/Form.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { ButtonWidget } from "../../../widgets/buttons/ButtonWidget.tsx";
import { AmountChips } from "../../../widgets/fields/AmountChips.tsx";
import { CheckBox } from "../../../widgets/fields/CheckBox.tsx";
import { MoneyField } from "../../../widgets/fields/MoneyField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { returnToCampaignAfterLogin, useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { openDonateCompanion } from "../routes.ts";
import {
  DonateCompanionViewModel,
  isMoney,
  moneySelectorData,
  type Gift,
  type Receiver,
} from "./DonateCompanionViewModel.ts";
import { DonateHeader } from "./DonateHeader.tsx";
import { LoginTiles } from "./LoginTiles.tsx";

const MOST_LETTERS = 150;

function DonateFields({ model }: { model: DonateCompanionViewModel }): ReactNode {
  const money = useField(model, "money");
  const { value: moneyData } = useField(model, "moneyData");
  const { value: isAnonymous = false, onChanged: onSelectAnonymous } = useField(model, "isAnonymous");
  const isSignedIn = useUserLogged() !== undefined;
  const wish = useField(model, "wish");
  const fullName = useField(model, "fullName");
  const email = useField(model, "email");
  return (
    <div className="flex flex-col gap-4 px-4 py-5">
      <div>
        <h2 className="text-display-large text-16">{t("donation.donate-info")}</h2>
        <p className="text-headline-small mt-1">{t("donation.donation-money-hint")}</p>
      </div>
      <MoneyField {...money} onChanged={model.onChangedMoney} labelText={t("base.money")} mostDigits={15} isMain />
      <AmountChips
        choices={moneySelectorData}
        writtenAs={formatNumber}
        selected={moneyData}
        onSelected={model.onChangedMoney}
        columns="grid-cols-3"
      />
      <MTextFormField
        {...wish}
        labelText={t("companion.wish-sent")}
        hintText={t("donation.wish-hint")}
        maxLength={MOST_LETTERS}
        maxLines={4}
        minLines={1}
        contentPadding="px-4 py-3.25"
        textCapitalization="sentences"
      />
      {!isSignedIn && (
        <>
          <h2 className="text-display-large mt-2 text-16">{t("donation.your-info")}</h2>
          <MTextFormField
            {...fullName}
            labelText={t("register.fullname")}
            hintText={t("report-to-development.type-full-name")}
            maxLength={MOST_LETTERS}
            autoComplete="name"
            textCapitalization="words"
            textInputAction="next"
          />
          <div>
            <MTextFormField
              {...email}
              labelText={t("login.email")}
              hintText={t("login.email-hint")}
              maxLength={MOST_LETTERS}
              keyboardType="email"
              autoComplete="email"
              textInputAction="done"
            />
            <p className="text-title-large mt-2 text-grey">{t("donation.email-suggest")}</p>
          </div>
        </>
      )}
      <label className="flex min-h-10 items-center gap-3 self-start text-14">
        <CheckBox value={isAnonymous} onChanged={() => onSelectAnonymous(!isAnonymous)} />
        {t("donation.i-want-donate-anonymously")}
      </label>
      {!isSignedIn && <LoginTiles />}
    </div>
  );
}

/** Names the amount once it can be given. */
function DonateButton({ model, onPressed }: { model: DonateCompanionViewModel; onPressed: () => void }): ReactNode {
  const { value: money } = useField(model, "money");
  const text = isMoney(money)
    ? `${t("companion.donate")} ${formatNumber(money)} ${t("base.vnd")}`
    : t("companion.support-now");
  return <ButtonWidget text={text} onPressed={onPressed} />;
}

interface Props extends Receiver {
  /** Names the receiver when there is no campaign. */
  readonly fullname?: string | undefined;
  /** What the giver had filled in before they signed in. */
  readonly begun?: Partial<Gift>;
}

/** Takes a donation, from whoever is signed in or from anybody else. */
export default function DonateCompanionScreen({ fullname = "", begun, ...to }: Props): ReactNode {
  const model = useOwnViewModel(() => new DonateCompanionViewModel(to, begun));
  useGoesOnAfterLogin(() => {
    if (model.announced) return undefined; // the way to pay it lies above, and comes back by itself
    return model.isChanged ? () => openDonateCompanion({ ...to, fullname, begun: model.edits }) : undefined;
  });
  const route = useRoute<boolean>();
  const { value, failure } = useViewState(model.campaign, (state) => state);
  const campaign = useRecord(campaigns, value);
  useEffect(() => void model.campaign.load(), [model]);

  const { donateTargetId } = to;
  useEffect(() => {
    if (donateTargetId) void returnToCampaignAfterLogin(donateTargetId, () => route.result);
  }, [donateTargetId, route]);

  const donate = async () => {
    const isGiven = await model.handleNext();
    if (isGiven !== undefined) route.close(isGiven);
  };

  return (
    // The server knows no such campaign any more: the button will tell, should it be so still.
    <ErrorScreenContainer
      failure={saysGone(failure) ? undefined : failure}
      hasContent={campaign !== undefined}
      onReload={() => void model.campaign.load()}
    >
      <div className="min-h-0 grow overflow-y-auto">
        <DonateHeader
          campaign={campaign}
          receiverFullName={fullname}
          isWaiting={Boolean(donateTargetId) && !campaign && failure === undefined}
        />
        <DonateFields model={model} />
      </div>
      <DonateButton model={model} onPressed={() => void donate()} />
    </ErrorScreenContainer>
  );
}
