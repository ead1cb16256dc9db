import { Form, type FormOptions } from "../../../core/state/Form.ts";
import { Attachments, type Published } from "./Attachments.ts";

/** What somebody writes to show to others, with what it is about. */
export class FormWithAttachments<Values extends object> extends Form<Values> {
  readonly attachments: Attachments;

  /** Begins with what is published already, and goes on with what its author had to leave, if that is given. */
  constructor(options: FormOptions<Values>, published?: Published, begun?: FormWithAttachments<Values>) {
    super(options);
    this.attachments = new Attachments(published, begun?.attachments);
    if (begun) this.change(begun.edits);
  }

  override dispose(): void {
    super.dispose();
    this.attachments.dispose();
  }
}
