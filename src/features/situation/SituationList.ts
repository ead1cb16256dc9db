import { Broadcast } from "../../core/Broadcast.ts";
import { PagedList, type LoadPage } from "../../core/PagedList.ts";
import type { Situation } from "./records.ts";
import { situations } from "./situations.ts";
import type { WholeSituation } from "./WholeSituation.ts";

const reported = new Broadcast<Situation>();
const deleted = new Broadcast<string>();

/** Situations in pages. What the user reports comes on top, and what they delete leaves. */
export class SituationList extends PagedList<Situation, number> {
  private readonly stopListening: readonly (() => void)[];

  /** Only the server knows whether something new belongs into a filtered list. */
  constructor(load: LoadPage<Situation, number>, { isFiltered = false } = {}) {
    super(load);
    this.stopListening = [
      reported.sub((situation) => (isFiltered ? void this.renew() : this.putFirst(situation))),
      deleted.sub((id) => this.remove(id)),
    ];
  }

  override dispose(): void {
    super.dispose();
    for (const stop of this.stopListening) stop();
  }

  protected override accept(items: readonly Situation[]): readonly Situation[] {
    situations.keep(items);
    return items.filter((item) => situations.latest(item));
  }
}

/** Shows what the user has just reported, as the server has answered it. */
export function showNewSituation(situation: WholeSituation): void {
  situations.keepChanged(situation);
  reported.broadcast(situation);
}

/** Takes what was deleted from everything that shows it. */
export function removeSituation(id: string): void {
  situations.remove(id);
  deleted.broadcast(id);
}
