import { Broadcast } from "../../core/state/Broadcast.ts";
import { PagedList, type LoadPage } from "../../core/state/PagedList.ts";
import { newBlock } from "../profile/follows.ts";
import type { Situation } from "./records.ts";
import { situations } from "./situations.ts";
import type { WholeSituation } from "./WholeSituation.ts";

/** The server has taken a new report, which is given, or an edit of one. */
export const situationSaved = new Broadcast<{ readonly created?: Situation }>();
/** A situation is there no more, by its id. */
export const situationGone = new Broadcast<string>();

interface Options {
  /** What it looks for at first. */
  readonly keyword?: string;
  /** It leaves out some whatever the keyword. */
  readonly isFiltered?: boolean;
}

/** Situations in pages, which can be searched. What the user reports comes on top, and what they delete leaves. */
export class SituationList extends PagedList<Situation, number> {
  keyword: string;
  private readonly find: (keyword: string) => LoadPage<Situation, number>;
  private readonly stopListening: readonly (() => void)[];

  constructor(
    find: (keyword: string) => LoadPage<Situation, number>,
    { keyword = "", isFiltered = false }: Options = {},
  ) {
    super(find(keyword));
    this.keyword = keyword;
    this.find = find;
    this.stopListening = [
      situationSaved.sub(({ created }) => {
        if (!created) return;
        // Only the server knows whether something new is among what is looked for.
        if (isFiltered || this.keyword) void this.renew();
        else this.putFirst(created);
      }),
      situationGone.sub((id) => this.remove(id)),
      newBlock.sub((blocked) => this.drop(({ userId }) => userId === blocked)),
    ];
  }

  /** Looks for what was typed, as it stands. Blanks alone begin no search. */
  search(keyword: string): void {
    if (keyword === this.keyword || (!this.keyword && !keyword.trim())) return;
    this.keyword = keyword;
    void this.reload(this.find(keyword));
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

/** Shows what the user has just edited, as the server has answered it. */
export function showEditedSituation(situation: WholeSituation): void {
  situations.keepChanged(situation);
  situationSaved.broadcast({});
}

/** The same for what they have just reported. */
export function showNewSituation(situation: WholeSituation): void {
  situations.keepChanged(situation);
  situationSaved.broadcast({ created: situation });
}

/** Takes out of every list what the server no longer has. */
export const leaveLists = (id: string): void => situationGone.broadcast(id);

/** Takes what was deleted from everything that shows it. */
export function removeSituation(id: string): void {
  situations.remove(id);
  leaveLists(id);
}
