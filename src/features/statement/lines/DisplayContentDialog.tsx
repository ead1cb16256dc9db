import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { GeneralDialog } from "../../../widgets/dialogs/GeneralDialog.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { updateDisplayedContent } from "./updateDisplayedContent.ts";

interface HidingProps {
  readonly title: string;
  /** What it hides. */
  readonly name: string;
  readonly isHidden: boolean;
  readonly onChanged: (isHidden: boolean) => void;
  readonly disabled?: boolean;
  /** What visitors read now. */
  readonly shown: string | null | undefined;
}

function Hiding({ title, name, isHidden, onChanged, disabled, shown }: HidingProps): ReactNode {
  return (
    <div className="mb-2 text-start">
      <MSwitchListTile title={title} value={isHidden} onChanged={onChanged} disabled={disabled ?? false} />
      <MTextFormField readOnly value={shown} hintText={title} name={name} maxLines={5} minLines={1} />
    </div>
  );
}

/** Lets an account's owner decide whether others read what a transfer says, and the donor's message. */
export function DisplayContentDialog({ transaction }: { transaction: BankAccountTransaction }): ReactNode {
  const { narrative, narrativeHiddenConfig, showDonateMessage, donate } = transaction;
  const [hidesNarrative, setHidesNarrative] = useState(transaction.hiddenNarrative ?? false);
  const [hidesMessage, setHidesMessage] = useState(donate?.hiddenDonateMessage ?? false);
  return (
    <GeneralDialog
      title={t("user-page.statement.edit-content-of-narrative")}
      messageWidget={
        <>
          {donate?.donateMessage && (
            <Hiding
              title={t("user-page.statement.hide-donate-message")}
              name={t("donation.donation-content")}
              isHidden={hidesMessage}
              onChanged={setHidesMessage}
              shown={
                hidesMessage
                  ? (donate.donateMessageHiddenConfig ?? t("user-page.statement.hidden-donate-message"))
                  : donate.donateMessage
              }
            />
          )}
          <Hiding
            title={t("user-page.statement.hide-narrative")}
            name={t("user-page.statement.narrative")}
            isHidden={hidesNarrative}
            onChanged={setHidesNarrative}
            disabled={showDonateMessage === false}
            shown={hidesNarrative ? (narrativeHiddenConfig ?? t("user-page.statement.hidden-narrative")) : narrative}
          />
        </>
      }
      cancelText={t("base.cancel")}
      okText={t("base.update")}
      onOk={(close) => {
        close();
        void updateDisplayedContent(transaction, { hidesNarrative, hidesMessage });
      }}
    />
  );
}
