import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { GeneralDialog } from "../../../widgets/dialogs/GeneralDialog.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { NoteForm } from "./NoteForm.ts";

const LONGEST = 256;

/** Lets an account's owner tell what money was spent for. It stays open until the note is saved. */
export function NoteDialog({ transaction }: { transaction: BankAccountTransaction }): ReactNode {
  const route = useRoute();
  const form = useOwnViewModel(() => new NoteForm(transaction));
  const hiding = useField(form, "hiddenNote");

  const save = async () => {
    if (!(await form.save())) return;
    route.close();
    showSuccessMessage(t("post.edit-post-success"));
  };

  return (
    <GeneralDialog
      title={t("post.input-note-title")}
      messageWidget={
        <div className="text-start">
          <MSwitchListTile
            title={t("user-page.statement.hide-notes")}
            value={hiding.value ?? false}
            onChanged={hiding.onChanged}
          />
          <MTextFormField
            {...useField(form, "note")}
            hintText={t("post.input-note-hint")}
            maxLength={LONGEST}
            maxLines={5}
            minLines={3}
            autofocus
          />
        </div>
      }
      cancelText={t("base.cancel")}
      okText={t("base.update")}
      onOk={save}
    />
  );
}
