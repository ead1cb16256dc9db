import type { ReactNode } from "react";
import IconQuote from "~icons/tabler/quote-filled";
import { t } from "../../../core/texts.ts";
import type { BankAccountTransaction } from "../records.ts";
import { getTransactionDonationMessage } from "../transactionTexts.ts";
import { ReadingDialog } from "./ReadingDialog.tsx";

/** Shows visitors what a donor wished, if they did, and for which campaign the money is. */
export function DonateMessageDialog({ transaction }: { transaction: BankAccountTransaction }): ReactNode {
  const { donate } = transaction;
  const message = getTransactionDonationMessage(transaction);
  return (
    <ReadingDialog
      icon={<IconQuote className="size-10 shrink-0 text-primary-light" />}
      name={donate?.donateUserFullname}
      what={t(message ? "user-page.statement.send-a-wish" : "user-page.statement.donated")}
    >
      {message && (
        <p className={`text-14 wrap-anywhere italic ${donate?.hiddenDonateMessage ? "text-grey" : "text-primary"}`}>
          {message}
        </p>
      )}
      {donate?.donateTargetName && (
        <div className="mt-4 first:mt-0">
          <p className="text-13 text-grey">{t("user-page.statement.to-target")}</p>
          <p className="text-14 font-semibold wrap-anywhere text-ink">{donate.donateTargetName}</p>
        </div>
      )}
    </ReadingDialog>
  );
}
