import { useEffect, useState, type ReactNode } from "react";
import IconSearch from "~icons/tabler/search";
import { useField } from "../../../core/Form.ts";
import { useRoute } from "../../../core/navigator.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MDropdownField } from "../../../widgets/fields/MDropdownField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { campaignDraft } from "./CampaignDraft.ts";
import { GiveUpButton } from "./GiveUpButton.tsx";
import { StepBar } from "./StepBar.tsx";
import { openConfirmation } from "./steps.ts";

/** Where the money goes, and how its transfers are told from others. */
export default function CreateDonateTargetStepBankAccount(): ReactNode {
  const route = useRoute<true>();
  const [draft] = useState(campaignDraft);
  const { beginning } = draft;
  const { bankAccounts = [], defaultBankAccount } = useUserLogged() ?? {};
  const { value: bankAccountId, onChanged: setBankAccountId } = useField(beginning, "bankAccountId");
  const account = bankAccounts.find(({ id }) => id === bankAccountId);

  const defaultId = defaultBankAccount?.id;
  useEffect(() => {
    if (defaultId !== undefined) beginning.prefill({ bankAccountId: defaultId });
  }, [beginning, defaultId]);

  const next = async () => {
    if (account && (await draft.checkAccount()) && (await openConfirmation<true>())) route.close(true);
  };

  return (
    <>
      <MAppBar title={t("post.create_donate_target")} backButton={<GiveUpButton />} />
      <div className="flex min-h-0 grow flex-col gap-4 overflow-y-auto p-4">
        <h2 className="text-display-large">{t("donation.syntax")}</h2>
        <p className="text-14 text-grey">{t("donation.syntax-description")}</p>
        <MTextFormField
          {...useField(beginning, "syntax")}
          hintText={t("donation.syntax-hint")}
          maxLength={20}
          textCapitalization="characters"
          textInputAction="done"
        />
        <h2 className="text-display-large mt-2">{t("donation.receive-account")}</h2>
        <p className="text-14 text-grey">
          {t("donation.donation-bank-account-hint")}{" "}
          <span className="font-semibold text-ink">{t("user-menu.help")}</span>
        </p>
        <MDropdownField
          labelText={t("base.bank")}
          hintText={t("base.bank")}
          prefixImage={<IconSearch className="size-5 shrink-0 text-grey" />}
          items={bankAccounts.map(({ id, bankName }) => ({ value: id, label: bankName }))}
          value={account?.id}
          onChanged={setBankAccountId}
          enabled
        />
        <MTextFormField labelText={t("base.account-no")} value={account?.accountNo} enabled={false} />
        <MTextFormField labelText={t("base.account-name")} value={account?.accountName} enabled={false} />
      </div>
      <StepBar step={3} onNext={() => void next()} />
    </>
  );
}
