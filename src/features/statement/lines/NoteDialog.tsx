import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { Form, useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { GeneralDialog } from "../../../widgets/dialogs/GeneralDialog.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { StatementClient } from "../StatementClient.ts";
import { transactions } from "../transactions.ts";

interface Note {
  readonly note: string;
}

const LONGEST = 256;

/** Lets an account's owner tell what money was spent for. It stays open until the note is saved. */
export function NoteDialog({ transaction }: { transaction: BankAccountTransaction }): ReactNode {
  const { id, note } = transaction;
  const route = useRoute();
  const [hidesNote, setHidesNote] = useState(transaction.hiddenNote ?? false);
  const [form] = useState(
    () =>
      new Form<Note>({
        initial: { note: note ?? "" },
        checks: (typed) => [["note", !typed.note?.trim(), t("post.Note-required")]],
      }),
  );

  const save = async (typed: Note) => {
    const isSaved = await isDone(() => StatementClient.updateNote(id, typed.note, hidesNote), {
      "invalid-param": () => form.refuse("note", t("error.invalid-param-note")),
    });
    if (!isSaved) return;
    transactions.change(id, { note: typed.note, hiddenNote: hidesNote });
    route.close();
    showSuccessMessage(t("post.edit-post-success"));
  };

  return (
    <GeneralDialog
      title={t("post.input-note-title")}
      messageWidget={
        <div className="text-start">
          <MSwitchListTile title={t("user-page.statement.hide-notes")} value={hidesNote} onChanged={setHidesNote} />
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
      onOk={() => form.submit(save)}
    />
  );
}
