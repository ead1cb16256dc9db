import { formatServerDate } from "../../../core/formats/dates.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { donationChange } from "../donationChange.ts";
import type { UserDonation } from "../records.ts";
import type { Receiver } from "./receiver.ts";

const timeOf = ({ updatedTime }: UserDonation) => formatServerDate(updatedTime).getTime();

/** What somebody or something has received, the latest first, or what came from people of a name. */
export class DonationList extends PagedList<UserDonation> {
  private readonly stopListening: () => void;

  constructor(receiver: Receiver, keyword?: string) {
    super(async (cursor) => {
      const { list, nextPageId } = await ("userId" in receiver
        ? UserClient.getListDonation(cursor, receiver.userId, keyword)
        : UserClient.getDonateTargetListDonation(receiver.donateTargetId, keyword, cursor));
      return { items: list.toSorted((one, other) => timeOf(other) - timeOf(one)), next: nextPageId || undefined };
    });
    this.stopListening = donationChange.sub(({ donateTargetIds, moved }) => {
      if ("userId" in receiver) return void this.renew();
      const { donateTargetId } = receiver;
      if (!donateTargetIds.includes(donateTargetId)) return;
      if (moved && moved.from !== donateTargetId) return void this.reload(); // it can belong anywhere among them
      if (moved) this.remove(moved.id);
      void this.renew();
    });
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }
}
