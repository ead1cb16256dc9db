import type { UserSimple } from "../../../core/records/users.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { learnFollows } from "../../profile/follows.ts";
import { UserClient } from "../../profile/UserClient.ts";

const FIRST_PAGE = 20;
const NEXT_PAGE = 12;

interface Place {
  readonly keyword: string;
  readonly nextPageId?: string;
}

/** Who likes a post. Those found last stay until others are. */
export class LikerList extends PagedList<UserSimple, Place> {
  constructor(postId: string) {
    const search = { keyword: "" };
    super(async ({ keyword, nextPageId } = search) => {
      const size = nextPageId === undefined ? FIRST_PAGE : NEXT_PAGE;
      const page = await UserClient.getUsersListLikedPost(postId, keyword, nextPageId, size);
      learnFollows(page.list);
      const next = page.nextPageId ? { keyword, nextPageId: page.nextPageId } : undefined;
      return { items: page.list, next, total: page.count };
    });
    this.look = async (keyword) => {
      search.keyword = keyword;
      await this.reload();
      const { items, failure } = this.state;
      // That nobody was found before says nothing about those looked for now.
      if (failure !== undefined && items?.length === 0) this.update({ items: undefined });
    };
  }

  /** Leaves only people of a name. */
  readonly look: (keyword: string) => Promise<void>;
}
