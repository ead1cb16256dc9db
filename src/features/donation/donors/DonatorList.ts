import type { UserDonator } from "../../../core/records/users.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { donationChange } from "../donationChange.ts";
import type { TopDonator } from "../records.ts";
import type { Receiver } from "./receiver.ts";

/** Donors have no id, and two of them can look alike: each is its own. */
function numbered(): (donator: UserDonator) => string {
  const numbers = new WeakMap<UserDonator, string>();
  let next = 1;
  return (donator) => {
    const number = numbers.get(donator) ?? String(next++);
    numbers.set(donator, number);
    return number;
  };
}

/** Who gave to somebody or something, or only the people of a name. */
export class DonatorList extends PagedList<UserDonator> {
  /** The notable ones, who stand above the others but not above those that were looked for. */
  readonly top: Loaded<TopDonator> | undefined;
  private readonly stopListening: () => void;

  constructor(receiver: Receiver, keyword?: string) {
    const loadTop = () =>
      "userId" in receiver
        ? UserClient.getTopDonatorUserPage(receiver.userId)
        : UserClient.getTopDonatorDonateTarget(receiver.donateTargetId);
    const top = keyword === undefined ? new Loaded(loadTop) : undefined;
    super(async (cursor) => {
      const [{ list, nextPageId }] = await Promise.all([
        "userId" in receiver
          ? UserClient.getListDonator(cursor, receiver.userId, keyword)
          : UserClient.getDonateTargetListDonator(receiver.donateTargetId, keyword, cursor),
        cursor === undefined && top?.load(), // so that they don't push the others down when they arrive
      ]);
      return { items: list, next: nextPageId || undefined };
    }, numbered());
    this.top = top;
    this.stopListening = donationChange.sub(({ donateTargetIds }) => {
      if ("userId" in receiver || donateTargetIds.includes(receiver.donateTargetId)) void this.reload();
    });
  }

  override dispose(): void {
    super.dispose();
    this.top?.dispose();
    this.stopListening();
  }
}
