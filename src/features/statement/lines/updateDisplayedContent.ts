import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { StatementClient } from "../StatementClient.ts";
import { transactions } from "../transactions.ts";

interface Hidden {
  readonly hidesNarrative: boolean;
  readonly hidesMessage: boolean;
}

/** Shows or hides what came with a transfer. Each of the two follows its own answer. */
export async function updateDisplayedContent(
  { id, donate }: BankAccountTransaction,
  { hidesNarrative, hidesMessage }: Hidden,
): Promise<void> {
  const updateNarrative = async () => {
    await (hidesNarrative ? StatementClient.hideNarrative(id) : StatementClient.unhideNarrative(id));
    transactions.change(id, { hiddenNarrative: hidesNarrative });
  };
  const updateMessage = async (donationId: string) => {
    await (hidesMessage
      ? StatementClient.hideDonateMessage(donationId)
      : StatementClient.unhideDonateMessage(donationId));
    transactions.change(id, (line) => ({
      donate: line.donate && { ...line.donate, hiddenDonateMessage: hidesMessage },
    }));
  };
  const answers = await whileLoading(() =>
    Promise.allSettled([updateNarrative(), ...(donate ? [updateMessage(donate.id)] : [])]),
  );
  const refused = answers.find((answer) => answer.status === "rejected");
  if (refused) showFailure(refused.reason);
  else showSuccessMessage(t("user-page.statement.update-display-content-success"));
}
