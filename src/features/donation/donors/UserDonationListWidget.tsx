import type { ReactElement, ReactNode } from "react";
import { dayNumber, formatServerDate } from "../../../core/formats/dates.ts";
import { formatReadableDateToText } from "../../../core/formats/readableDates.ts";
import type { Broadcast } from "../../../core/state/Broadcast.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { UserDonationWidget } from "../cards/UserDonationWidget.tsx";
import type { UserDonation } from "../records.ts";
import { showDonationOptions } from "./BottomSheetDetailDonation.tsx";
import { DonationList } from "./DonationList.ts";
import type { Receiver } from "./receiver.ts";
import { useSearchAgain } from "./useSearchAgain.ts";

const dayOf = (donation: UserDonation | undefined) => donation && dayNumber(formatServerDate(donation.updatedTime));

/** Draws the donations of each day as one card, which goes on over the end of a page. */
const drawn =
  (look: { readonly isShowAvatar: boolean; readonly isShowTransactionCode: boolean }) =>
  (donation: UserDonation, index: number, donations: readonly UserDonation[]): ReactElement => {
    const day = dayOf(donation);
    const isFirst = dayOf(donations[index - 1]) !== day;
    const isLast = dayOf(donations[index + 1]) !== day;
    return (
      <div className="px-4">
        {isFirst && (
          <h2 className="px-4 pt-4 pb-2 text-14 font-semibold text-grey">
            {formatReadableDateToText(donation.updatedTime)}
          </h2>
        )}
        <div
          className={`bg-white py-2 ${isFirst ? "rounded-t-2xl" : "border-t border-divider"} ${isLast ? "rounded-b-2xl" : ""}`}
        >
          <UserDonationWidget donation={donation} {...look} onClickOption={() => showDonationOptions(donation)} />
        </div>
      </div>
    );
  };

const drawDonation = drawn({ isShowAvatar: true, isShowTransactionCode: false });
const drawOwnDonation = drawn({ isShowAvatar: false, isShowTransactionCode: true });

interface Props {
  readonly receiver: Receiver;
  /** Only what came from people of this name. A new one needs a new list. */
  readonly keyword?: string;
  /** Tells that the same is looked for once more. */
  readonly again?: Broadcast<void>;
  /** The signed-in user has received them, and finds the transfers again by their codes. */
  readonly isMyDonation?: boolean;
}

/** Donations, day by day. */
export function UserDonationListWidget({ receiver, keyword, again, isMyDonation = false }: Props): ReactNode {
  const list = useOwnViewModel(() => new DonationList(receiver, keyword));
  useSearchAgain(list, again);
  return (
    <PagedListView
      list={list}
      itemSize={84}
      className="grow bg-fill"
      empty={keyword ? <NothingFound /> : undefined}
      lastWords={<div className="h-4 pb-safe" />}
    >
      {isMyDonation ? drawOwnDonation : drawDonation}
    </PagedListView>
  );
}
