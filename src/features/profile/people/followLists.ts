import type { AccountType } from "../../../core/enumerations.ts";
import type { ListUserSimple, UserSimple } from "../../../core/records/users.ts";
import { PagedList, type LoadPage } from "../../../core/state/PagedList.ts";
import { provider } from "../../../core/state/ViewModel.ts";
import { learnFollows } from "../follows.ts";
import { UserClient } from "../UserClient.ts";
import { userLogged } from "../UserProfileViewModel.ts";

function take({ list }: ListUserSimple): readonly UserSimple[] {
  learnFollows(list);
  return list;
}

type Ask = (keyword: string | undefined, nextPageId: string | undefined, userId: string) => Promise<ListUserSimple>;

const follows =
  (ask: Ask, keyword?: string): LoadPage<UserSimple, string> =>
  async (cursor) => {
    // The profile may still be on its way when a list wants to know whose it is.
    const { id } = userLogged() ?? (await UserClient.loadUserProfile());
    const page = await ask(keyword, cursor, id);
    return { items: take(page), next: page.nextPageId };
  };

const followList = (ask: Ask, keyword?: string) => new PagedList<UserSimple>(follows(ask, keyword));

/** Whom the signed-in user follows. */
export const followingListProvider = provider(() => followList(UserClient.getListFollowing));
/** Who follows the signed-in user. */
export const followerListProvider = provider(() => followList(UserClient.getListFollower));

export const findFollowing = (keyword: string) => followList(UserClient.getListFollowing, keyword);
export const findFollowers = (keyword: string) => followList(UserClient.getListFollower, keyword);

/** Whom the signed-in user follows among those who raise money. */
export const followedRaisers = (keyword: string): LoadPage<UserSimple, string> =>
  follows((...asked) => UserClient.getListFollowing(...asked, true), keyword);

const interestedUsers = (type: AccountType) =>
  new PagedList<UserSimple, number>(async (pageNumber = 1) => {
    const items = take(await UserClient.getListInterestedUser(pageNumber, 20, type));
    return { items, next: items.length > 0 ? pageNumber + 1 : null };
  });

/** Accounts that the signed-in user may want to follow. */
export const interestedOrg = provider(() => interestedUsers("ORG"));
export const interestedInd = provider(() => interestedUsers("INDIVIDUAL"));
/** Two of them, for the list of notifications. */
export const interestedNtfSc = provider(
  () =>
    new PagedList<UserSimple>(async () => ({ items: take(await UserClient.getListInterestedUser(1, 2)), next: null })),
);
