import { atOnce } from "../../../core/state/atOnce.ts";
import { t } from "../../../core/texts.ts";
import { answerFailure } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { StatementClient } from "../StatementClient.ts";
import { transactions } from "../transactions.ts";

interface Hidden {
  readonly hidesNarrative: boolean;
  readonly hidesMessage: boolean;
}

/**
 * Shows or hides what came with a transfer, at once. Each of the two goes back when the server refuses it. What stays as it
 * was isn't sent: another phone may have changed it meanwhile.
 */
export async function updateDisplayedContent(
  { id, donate, hiddenNarrative }: BankAccountTransaction,
  { hidesNarrative, hidesMessage }: Hidden,
): Promise<void> {
  const updateNarrative =
    hidesNarrative !== (hiddenNarrative ?? false) &&
    atOnce(
      () => (hidesNarrative ? StatementClient.hideNarrative : StatementClient.unhideNarrative)(id),
      (isChanged) => transactions.change(id, { hiddenNarrative: isChanged ? hidesNarrative : hiddenNarrative }),
    );
  const updateMessage =
    donate &&
    hidesMessage !== (donate.hiddenDonateMessage ?? false) &&
    atOnce(
      () => (hidesMessage ? StatementClient.hideDonateMessage : StatementClient.unhideDonateMessage)(donate.id),
      (isChanged) => {
        const hiddenDonateMessage = isChanged ? hidesMessage : donate.hiddenDonateMessage;
        transactions.change(id, (line) => ({ donate: line.donate && { ...line.donate, hiddenDonateMessage } }));
      },
    );
  const answers = await Promise.allSettled([updateNarrative, updateMessage]);
  const refused = answers.find((answer) => answer.status === "rejected");
  if (refused) await answerFailure(refused.reason, {});
  else showSuccessMessage(t("user-page.statement.update-display-content-success"));
}
