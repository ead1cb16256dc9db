import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import type { BankAccountTransaction } from "../records.ts";
import { StatementClient } from "../StatementClient.ts";
import { transactions } from "../transactions.ts";
import { readLine } from "./readLine.ts";

interface Note {
  readonly note: string;
  readonly hiddenNote: boolean;
}

const noteOf = ({ note, hiddenNote }: BankAccountTransaction): Note => ({
  note: note ?? "",
  hiddenNote: hiddenNote ?? false,
});

/** What an account's owner tells of money that was spent, and whether visitors read it. */
export class NoteForm extends Form<Note> {
  private readonly transaction: BankAccountTransaction;

  constructor(transaction: BankAccountTransaction) {
    super({ initial: noteOf(transaction), checks: ({ note }) => [["note", !note?.trim(), t("post.Note-required")]] });
    this.transaction = transaction;
  }

  /** True when the server has it. */
  async save(): Promise<boolean> {
    const { transaction } = this;
    const saved = await this.submit((sent) =>
      isDone(
        async () => {
          const edit = async () => (sent = this.prefill(noteOf(await readLine(transaction))));
          await StatementClient.updateNote(transaction.id, edit);
          transactions.change(transaction.id, sent);
        },
        { "invalid-param": () => this.refuse("note", t("error.invalid-param-note")) },
      ),
    );
    return saved === true;
  }
}
