/*
 * Lets the user attach one transaction of their account, or none, by way of the page that lists
 * debits and credits. Session and profile are loaded at module level, before the first render. The
 * chosen transaction goes back into the page on the next visit, and its text is shown after the
 * number of visits.
 */
import { useState, type ReactNode } from "react";
import { openSession } from "../../src/core/server/session.ts";
import { userProfileViewModelProvider } from "../../src/features/profile/UserProfileViewModel.ts";
import type { BankAccountTransaction } from "../../src/features/statement/records.ts";
import { openChooseDebitCredit, type ChosenTransaction } from "../../src/features/statement/routes.ts";
import { displaySelectedAccountTransaction } from "../../src/features/statement/transactionTexts.ts";
import { secureStore } from "../../src/platform/secureStore.ts";

await openSession(await secureStore());
// Waits for the session above, so that the profile is asked for as the signed-in user.
await userProfileViewModelProvider.read().loadProfile();

/** What somebody is about to publish, which may tell of one transaction of their account. */
export default function OwnTransactions(): ReactNode {
  const [attached, setAttached] = useState<BankAccountTransaction>();
  const [answers, setAnswers] = useState(0);
  const choose = async () => {
    const answer = await openChooseDebitCredit<ChosenTransaction>({ selected: attached });
    // Leaving without an answer keeps what was attached; an answer with `selected` undefined takes
    // it off.
    if (answer) setAttached(answer.selected);
    setAnswers(answers + 1);
  };
  return (
    <div className="p-4 pt-safe">
      <button type="button" className="min-h-10" onClick={choose}>
        Gắn giao dịch
      </button>
      <output>{`${answers}: ${attached ? displaySelectedAccountTransaction(attached) : "không có"}`}</output>
    </div>
  );
}
