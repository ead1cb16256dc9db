import type { ReactNode } from "react";
import bankDefault from "../../../assets/images/brands/bank_default.svg";
import type { BankAccount } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";

/** Some banks tell only the end of the number. */
const SHORT_NUMBER = 4;

/** Whose account it is, and at which bank. */
export function BankInfo({ account }: { account: BankAccount }): ReactNode {
  const { bankPhoto, bankName, accountName, accountNo } = account;
  return (
    <div className="flex w-full items-center gap-6 rounded-2xl bg-white p-4 text-14 text-ink">
      <Picture
        photo={bankPhoto}
        fallback={bankDefault}
        width={64}
        height={64}
        className="size-16 shrink-0 bg-transparent object-contain"
      />
      <p className="min-w-0 wrap-anywhere">
        <span className="line-clamp-2">{bankName}</span>
        <b className="block font-semibold text-link">{accountName}</b>
        {t("donation.stk")}: {accountNo}
        {accountNo.length === SHORT_NUMBER && ` ${t("user-settings.four-digits")}`}
      </p>
    </div>
  );
}
