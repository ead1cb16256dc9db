import type { DonateStatus } from "../../../core/enumerations/campaigns.ts";
import { dayNumber, formatServerDate } from "../../../core/formats/dates.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { PagedList, type PagedState } from "../../../core/state/PagedList.ts";
import { provider } from "../../../core/state/ViewModel.ts";
import { UserClient } from "../../profile/UserClient.ts";
import type { DonateResponse } from "../records.ts";
import { ChartClient } from "./ChartClient.ts";
import type { MyDonatedAmount } from "./records.ts";

/** When it was paid or changed, or else announced. */
export const timeOf = ({ updatedTime, createdTime }: Pick<DonateResponse, "updatedTime" | "createdTime">): string =>
  updatedTime ?? createdTime;

const secondOf = (donation: DonateResponse) => formatServerDate(timeOf(donation)).getTime();

export const isSameDay = (one: DonateResponse, other: DonateResponse | undefined): boolean =>
  other !== undefined && dayNumber(formatServerDate(timeOf(one))) === dayNumber(formatServerDate(timeOf(other)));

/** The signed-in user's paid or unpaid donations, newest first, or those that a keyword finds. */
export class DonationHistory extends PagedList<DonateResponse> {
  constructor(status: DonateStatus, keyword?: string) {
    super(async (cursor) => {
      const { list, nextPageId } = await UserClient.getMyDonation(status, keyword, cursor);
      return { items: list, next: nextPageId || undefined };
    });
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

/** Brings what a payment has changed, without taking anybody from where they read. */
export function renewOwnDonations(): void {
  void myDonatedAmountViewModel.read().load();
  for (const history of Object.values(donationHistory)) if (history.read().state.items) void history.read().renew();
}
