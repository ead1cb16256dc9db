import { navigator } from "../../../core/navigation/navigator.ts";
import { lastWish } from "../../../core/state/lastWish.ts";
import { t } from "../../../core/texts.ts";
import { answerFailureOf } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { StatementClient } from "../StatementClient.ts";
import { transactions } from "../transactions.ts";

const hideNarrative = lastWish<boolean>({
  show: (id, hiddenNarrative) => transactions.change(id, { hiddenNarrative }),
  send: (id, isHidden) => StatementClient[isHidden ? "hideNarrative" : "unhideNarrative"](id),
});

const hideMessage = lastWish<boolean>({
  show: (id, hiddenDonateMessage) =>
    transactions.change(id, ({ donate }) => ({ donate: donate && { ...donate, hiddenDonateMessage } })),
  send: async (id, isHidden) =>
    StatementClient[isHidden ? "hideDonateMessage" : "unhideDonateMessage"](transactions.get(id)!.donate!.id),
});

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
  const { topPage } = navigator;
  const answers = await Promise.allSettled([
    hidesNarrative !== (hiddenNarrative ?? false) && hideNarrative(id, hidesNarrative, !hidesNarrative),
    donate && hidesMessage !== (donate.hiddenDonateMessage ?? false) && hideMessage(id, hidesMessage, !hidesMessage),
  ]);
  const refused = answers.find((answer) => answer.status === "rejected");
  if (refused) await answerFailureOf(topPage, refused.reason);
  else showSuccessMessage(t("user-page.statement.update-display-content-success"));
}
