import { useEffect, useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { AccountFields } from "../information/AccountFields.tsx";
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
    if (!account) showErrorMessage(t("donation.account-required"));
    else if ((await draft.checkAccount()) && (await openConfirmation<true>())) route.close(true);
  };

  return (
    <>
      <MAppBar title={t("post.create_donate_target")} backButton={<GiveUpButton />} />
      <div className="flex min-h-0 grow flex-col gap-4 overflow-y-auto p-4">
        <AccountFields
          syntax={useField(beginning, "syntax")}
          accounts={bankAccounts}
          accountId={account?.id}
          onAccountChanged={setBankAccountId}
        />
      </div>
      <StepBar step={3} onNext={() => void next()} />
    </>
  );
}
