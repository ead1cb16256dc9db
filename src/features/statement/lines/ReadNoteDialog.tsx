import type { ReactNode } from "react";
import IconNote from "~icons/tabler/note";
import { t } from "../../../core/texts.ts";
import type { BankAccountTransaction } from "../records.ts";
import { ReadingDialog } from "./ReadingDialog.tsx";

/** Shows visitors what the account's owner noted on a spending. */
export function ReadNoteDialog({
  transaction: { userName, note },
}: {
  transaction: BankAccountTransaction;
}): ReactNode {
  return (
    <ReadingDialog
      icon={<IconNote className="size-10 shrink-0 text-primary-light" />}
      name={userName}
      what={t("user-page.statement.added-a-note")}
    >
      <p className="text-14 wrap-anywhere text-ink italic">&quot;{note}&quot;</p>
    </ReadingDialog>
  );
}
