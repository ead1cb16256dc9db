import { Broadcast } from "../../core/state/Broadcast.ts";

/** Carries what is typed on the search page to its tabs. They also hear of the same text again, to search anew. */
export class SearchController extends Broadcast<string | undefined> {
  /** Nothing until something was typed. */
  keyword: string | undefined;

  keywordChanged(keyword: string | undefined): void {
    this.keyword = keyword;
    this.broadcast(keyword);
  }
}
