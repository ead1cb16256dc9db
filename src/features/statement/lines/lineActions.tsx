import { openDialog } from "../../../widgets/dialogs/dialogs.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { DisplayContentDialog } from "./DisplayContentDialog.tsx";
import { DonateMessageDialog } from "./DonateMessageDialog.tsx";
import { NoteDialog } from "./NoteDialog.tsx";
import { openWithNewest } from "./openWithNewest.ts";
import { ReadNoteDialog } from "./ReadNoteDialog.tsx";

/** What a tap on a line of a statement does; nothing when there is no more to it than one sees. */
export function actionOf(transaction: BankAccountTransaction, isOwner: boolean): (() => void) | undefined {
  const { type, note, hiddenNote, showDonateMessage, donate } = transaction;
  if (type === "CREDIT") {
    if (isOwner) return () => void openWithNewest(transaction, (line) => <DisplayContentDialog transaction={line} />);
    const hasMore = donate?.donateMessage || donate?.donateUserFullname || donate?.donateTargetName;
    if (!hasMore || showDonateMessage === false) return undefined;
    return () => void openDialog(<DonateMessageDialog transaction={transaction} />);
  }
  if (isOwner) return () => void openWithNewest(transaction, (line) => <NoteDialog transaction={line} />);
  // Where it isn't known whether the owner shows it, they may not want to.
  return note && hiddenNote === false ? () => void openDialog(<ReadNoteDialog transaction={transaction} />) : undefined;
}
