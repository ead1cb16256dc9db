import { Form } from "../../../core/state/Form.ts";
import { inTurn } from "../../../core/timing/inTurn.ts";
import { completeLink, type Links, type ProfileLink } from "../profileLinks.ts";

/** What both editors of a profile have in common. */
export class FormWithLinks<Values extends Links> extends Form<Values> {
  /** Both save the same links: what was saved last is there in the end. */
  protected inOrder<Result>(save: () => Promise<Result>): Promise<Result> {
    return inTurn("own profile", save);
  }

  /** Once its field is left. For a link that nobody has touched this is no change. */
  completeLink(link: ProfileLink): void {
    const written = this.state.values[link.name];
    const complete = completeLink(link, written);
    if (complete === (written ?? null)) return;
    const completed = { [link.name]: complete } as Partial<Values>;
    if (link.name in this.edits) this.change(completed);
    else this.prefill(completed);
  }
}
