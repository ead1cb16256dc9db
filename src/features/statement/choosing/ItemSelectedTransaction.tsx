import type { ReactNode } from "react";
import IconRemove from "~icons/tabler/x";
import { t } from "../../../core/texts.ts";
import { BankImage } from "../BankImage.tsx";
import { SignedAmount } from "../lines/SignedAmount.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { getOtherAccountDisplayName } from "../transactionTexts.ts";

interface Props {
  readonly transaction: BankAccountTransaction;
  readonly onRemove: () => void;
}

/** The chosen transaction, at the lower edge of the lists that it is chosen from. */
export function ItemSelectedTransaction({ transaction, onRemove }: Props): ReactNode {
  const label = t(
    transaction.type === "CREDIT" ? "choose-debit-credit.mount_with_credit" : "choose-debit-credit.mount_with_debit",
  );
  return (
    <section aria-label={label} className="shrink-0 bg-peach pb-safe">
      <div className="flex items-center gap-4 px-4 py-2">
        <div className="min-w-0 grow">
          <p className="text-12 text-grey">{label}</p>
          <p className="mt-1 flex items-center gap-2">
            <BankImage transaction={transaction} />
            <span className="min-w-0 truncate text-13 font-semibold text-ink">
              {getOtherAccountDisplayName(transaction)}
            </span>
            <SignedAmount transaction={transaction} />
          </p>
        </div>
        <button type="button" aria-label={t("base.unselect")} onClick={onRemove} className="thumb text-error">
          <IconRemove className="size-5" />
        </button>
      </div>
    </section>
  );
}
