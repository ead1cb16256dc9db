import type { ReactNode } from "react";
import IconNote from "~icons/tabler/note";
import IconNoteHidden from "~icons/tabler/note-off";
import { formatReadableHour } from "../../../core/formats/readableDates.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { BankImage } from "../BankImage.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { transactions } from "../transactions.ts";
import { getOtherAccountDisplayName, getTransactionNarrative, getVisibleNarrative } from "../transactionTexts.ts";
import { actionOf } from "./lineActions.tsx";
import { SignedAmount } from "./SignedAmount.tsx";

function NoteMark({ transaction, isOwner }: { transaction: BankAccountTransaction; isOwner: boolean }): ReactNode {
  const { type, note, hiddenNote } = transaction;
  if (type !== "DEBIT" || !note || (hiddenNote && !isOwner)) return null;
  const Icon = isOwner && hiddenNote !== false ? IconNoteHidden : IconNote;
  return <Icon role="img" aria-label={t("post.input-note-title")} className="size-3.5 shrink-0 text-primary" />;
}

interface Props {
  readonly transaction: BankAccountTransaction;
  /** The viewer owns the account. */
  readonly isOwner: boolean;
  /** Takes the place of everything else that a tap does. */
  readonly onTapTransaction?: ((transaction: BankAccountTransaction) => void) | undefined;
  /** The transaction that was chosen by such a tap. */
  readonly chosenId?: string | undefined;
}

/** A line of a statement. A tap lets the account's owner decide what others see, and others read what there is to it. */
export function AccountStatementTransactionWidget({
  transaction,
  isOwner,
  onTapTransaction,
  chosenId,
}: Props): ReactNode {
  const line = useRecord(transactions, transaction) ?? transaction;
  const isCredit = line.type === "CREDIT";
  const action = onTapTransaction ? () => onTapTransaction(line) : actionOf(line, isOwner);
  const content = (
    <>
      {/* A name stays whole: so many begin alike that only the last word tells whose it is. Where a word of it has no
          room beside the amount, that stands below. */}
      <span className="flex flex-wrap items-start justify-end gap-x-2">
        <span className="flex shrink-0 items-center gap-2 text-13 text-grey">
          <span>{t(isCredit ? "user-page.statement.from" : "user-page.statement.to")}:</span>
          <BankImage transaction={line} />
        </span>
        <span className="max-w-full min-w-min flex-1 text-13 font-semibold text-ink">
          {getOtherAccountDisplayName(line)}
        </span>
        <SignedAmount transaction={line} />
      </span>
      <span className="mt-2 flex min-w-0 items-start gap-2 text-12 text-grey">
        <span className="min-w-0 grow wrap-anywhere">
          {isOwner ? getTransactionNarrative(line) : getVisibleNarrative(line)}
        </span>
        <span className="shrink-0">{formatReadableHour(line.transactionTime)}</span>
        <NoteMark transaction={line} isOwner={isOwner} />
      </span>
    </>
  );
  const look = "block w-full px-4 py-3 text-start";
  if (!action) return <div className={look}>{content}</div>;
  return (
    <button
      type="button"
      aria-pressed={onTapTransaction && line.id === chosenId}
      onClick={action}
      className={`${look} active:bg-divider`}
    >
      {content}
    </button>
  );
}
