import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import type { BankAccountTransaction } from "../../statement/records.ts";
import { displaySelectedAccountTransaction } from "../../statement/transactionTexts.ts";
import type { Attachments } from "./Attachments.ts";

function Transaction({ transaction }: { transaction: BankAccountTransaction }): ReactNode {
  const isCredit = transaction.type === "CREDIT";
  return (
    <>
      {t("post.with")} {t(isCredit ? "post.credit" : "post.debit")}{" "}
      <span className={`font-semibold ${isCredit ? "text-success-end" : "text-required"}`}>
        {displaySelectedAccountTransaction(transaction).toLocaleUpperCase("vi")}
      </span>
    </>
  );
}

/** Names what something is about, under its text. */
export function AttachmentLine({ attachments }: { attachments: Attachments }): ReactNode {
  const { selectedDonateTarget, selectedAccountTransaction } = useViewState(attachments, (state) => state);
  const campaign = useRecord(campaigns, selectedDonateTarget);
  if (!campaign && !selectedAccountTransaction) return null;
  return (
    <p className="text-body shrink-0 wrap-break-word">
      {"- "}
      {campaign && (
        <>
          {t("post.for-target")} <b className="font-semibold">{campaign.name}</b>
        </>
      )}
      {campaign && selectedAccountTransaction && " "}
      {selectedAccountTransaction && <Transaction transaction={selectedAccountTransaction} />}
    </p>
  );
}
