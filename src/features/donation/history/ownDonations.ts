import { dayNumber, formatServerDate } from "../../../core/formats/dates.ts";
import { Broadcast } from "../../../core/state/Broadcast.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { PagedList, type PagedState } from "../../../core/state/PagedList.ts";
import { provider } from "../../../core/state/ViewModel.ts";
import { UserClient } from "../../profile/UserClient.ts";
import type { DonateStatus } from "../enumerations.ts";
import type { DonateResponse } from "../records.ts";
import { ChartClient } from "./ChartClient.ts";
import type { MyDonatedAmount } from "./records.ts";

/** When it was paid or changed, or else announced. */
export const timeOf = ({ updatedTime, createdTime }: Pick<DonateResponse, "updatedTime" | "createdTime">): string =>
  updatedTime ?? createdTime;

const secondOf = (donation: DonateResponse) => formatServerDate(timeOf(donation)).getTime();

export const isSameDay = (one: DonateResponse, other: DonateResponse | undefined): boolean =>
  other !== undefined && dayNumber(formatServerDate(timeOf(one))) === dayNumber(formatServerDate(timeOf(other)));

/** The user has given, or paid what they announced. Whoever shows their donations or sums them up asks for them anew. */
export const ownDonationsChange = new Broadcast<void>();

/** Tells the lists of unpaid donations which ones have turned out to be paid. */
const paid = new Broadcast<ReadonlySet<string>>();

/** The signed-in user's paid or unpaid donations, newest first, or those that a keyword finds. */
export class DonationHistory extends PagedList<DonateResponse> {
  private readonly endings: readonly (() => void)[];

  constructor(status: DonateStatus, keyword?: string) {
    super(async (cursor) => {
      const { list, nextPageId } = await UserClient.getMyDonation(status, keyword, cursor);
      if (status === "COMPLETED") paid.broadcast(new Set(list.map(({ id }) => id)));
      return { items: list, next: nextPageId || undefined };
    });
    this.endings = [
      // Without taking anybody from where they read.
      ownDonationsChange.sub(() => {
        if (this.state.items) void this.renew();
      }),
      // Only the first page is asked for anew: further down, a paid one would still ask to be paid.
      paid.sub((ids) => {
        if (status === "PENDING") this.drop(({ id }) => ids.has(id));
      }),
    ];
  }

  override dispose(): void {
    super.dispose();
    for (const end of this.endings) end();
  }

  /** The server goes by the time of another change than the one that shows. */
  protected override update(changes: Partial<PagedState<DonateResponse>>): void {
    const { items } = changes;
    super.update(items ? { ...changes, items: items.toSorted((a, b) => secondOf(b) - secondOf(a)) } : changes);
  }
}

export const donationHistory: Record<DonateStatus, ReturnType<typeof provider<DonationHistory>>> = {
  COMPLETED: provider(() => new DonationHistory("COMPLETED")),
  PENDING: provider(() => new DonationHistory("PENDING")),
};

export const myDonatedAmountViewModel = provider(() => new Loaded(ChartClient.getMyDonatedAmount));

export const totalOf = ({ donatedAmount, companionAmount }: MyDonatedAmount): number =>
  (donatedAmount ?? 0) + (companionAmount ?? 0);

/** Brings what a payment has changed to everything that shows it. */
export function renewOwnDonations(): void {
  void myDonatedAmountViewModel.read().load();
  ownDonationsChange.broadcast();
}
