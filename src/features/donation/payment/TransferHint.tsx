import type { ReactNode } from "react";
import IconCopy from "~icons/tabler/copy";
import { t } from "../../../core/texts.ts";
import { copyText } from "../../../platform/clipboard.ts";
import { showGeneralErrorDialog } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";

/** The words by which the transfer is recognised as this donation. */
export function TransferHint({ description }: { description: string }): ReactNode {
  const copy = () =>
    copyText(description).then(() => showSuccessMessage(t("donation.copy-success")), showGeneralErrorDialog);
  return (
    <>
      <p className="text-headline-small">{t("donation.copy-transaction-code-hint")}</p>
      <div className="mt-3 flex h-12 items-center rounded-lg bg-fill px-4">
        <span className="min-w-0 grow truncate text-14 font-semibold text-ink select-text">{description}</span>
        <button type="button" aria-label={t("base.copy")} onClick={() => void copy()} className="thumb text-primary">
          <IconCopy className="size-5" />
        </button>
      </div>
    </>
  );
}
