import type { ReactNode } from "react";
import IconCash from "~icons/tabler/cash";
import IconHelp from "~icons/tabler/help";
import IconMail from "~icons/tabler/mail";
import IconMailHeart from "~icons/tabler/mail-heart";
import IconTransfer from "~icons/tabler/transfer";
import bankDefault from "../../assets/images/brands/bank_default.svg";
import { isNullOrEmpty } from "../../core/formats/validation.ts";
import { Picture } from "../../widgets/pictures/Picture.tsx";
import type { BankAccountTransaction } from "./records.ts";

type Transaction = Pick<
  BankAccountTransaction,
  "type" | "method" | "otherBankCode" | "otherBankPhoto" | "showDonateMessage" | "donate"
>;

const GREY = "size-5 shrink-0 text-grey";

/** What stands before a line of a statement: a letter for money that came in, the bank or the way it went out. */
export function BankImage({ transaction }: { transaction: Transaction }): ReactNode {
  const { type, otherBankCode, otherBankPhoto, showDonateMessage, donate } = transaction;
  if (type === "CREDIT") {
    if (!showDonateMessage || !donate?.donateMessage) return <IconMail className={GREY} />;
    return <IconMailHeart className="size-5 shrink-0 text-primary motion-safe:animate-pulse" />;
  }

  const method = (transaction.method || "OTHER").toUpperCase();
  if (!otherBankPhoto) {
    if (method === "CASH") return <IconCash className={GREY} />;
    if (method === "OTHER") return <IconHelp className={GREY} />;
    if (method === "TRANSFER" && isNullOrEmpty(otherBankCode)) return <IconTransfer className={GREY} />;
  }
  return (
    <Picture photo={otherBankPhoto} width={20} height={20} fallback={bankDefault} className="shrink-0 bg-transparent" />
  );
}
