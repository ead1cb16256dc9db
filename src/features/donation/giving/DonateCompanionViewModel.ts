import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { isLost } from "../../../core/server/failures.ts";
import { getTokenInfo, sessionNumber } from "../../../core/server/session.ts";
import { Form } from "../../../core/state/Form.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { t } from "../../../core/texts.ts";
import { logEvent } from "../../../platform/analytics/analytics.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { ask, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { campaignParameters } from "../../campaign/campaignParameters.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { isStopped } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { whenGone } from "../../things/gone.ts";
import { readObject } from "../../things/loadedObject.ts";
import { payDonation } from "../payment/payDonation.ts";
import type { DonateResponse } from "../records.ts";
import { openDonateResult } from "../routes.ts";

/** To whom a donation goes. */
export interface Receiver {
  readonly userId: string;
  readonly donateTargetId?: string | undefined;
  /** Through whom it comes. */
  readonly companionId?: string | undefined;
}

/** The amounts that one touch gives, in đồng. */
export const moneySelectorData = [5_000, 10_000, 50_000, 100_000, 200_000, 500_000] as const;

const MOST = 500_000_000;

/** So many milliseconds pass before a donation goes out. */
const PAUSE = 2000;

export interface Gift {
  readonly money: number;
  /** Which of the given amounts is marked. It stays so while the field is empty. */
  readonly moneyData?: number | undefined;
  readonly wish?: string;
  readonly fullName?: string;
  readonly email?: string;
  readonly isAnonymous?: boolean;
}

export const isMoney = (money: number | undefined): money is number =>
  money !== undefined && money >= 1 && money <= MOST;

/** How many gifts were to be announced so far. */
let gifts = 0;

const askToPay = ({ amount }: DonateResponse): Promise<boolean> =>
  ask({
    title: t("donation.ready-title"),
    message: t("donation.ready-to-pay", formatNumber(amount)),
    cancelText: t("base.try-later"),
    okText: t("donation.pay-now"),
  });

/**
 * Nothing was paid yet, so that one more does no harm. Two gifts that look the same may come from two phones, and must never be
 * paid as one: nobody looks for the first.
 */
function tellThatItMayHaveArrived(): void {
  showGeneralDialog({
    title: t("donation.no-answer"),
    message: t("donation.may-have-arrived"),
    okText: t("base.close"),
  });
}

const readCampaign = (id: string) => readObject("donateTarget", id);

/** What somebody gives, with which words and under which name. */
export class DonateCompanionViewModel extends Form<Gift> {
  /** The campaign that it is for, if any: as it was known at first. */
  readonly campaign: Loaded<DonateTarget | undefined>;
  /** What was announced, once it only has to be paid. */
  announced: DonateResponse | undefined;
  private readonly to: Receiver;

  constructor(to: Receiver, begun: Partial<Gift> = {}) {
    super({
      initial: { money: 0 },
      checks: ({ money }) => [
        ["money", money === undefined, t("donation.money-required")],
        ["money", (money ?? 0) < 1, t("donation.money-must-larger-than-1")],
        ["money", (money ?? 0) > MOST, t("donation.money-must-smaller-than-500m")],
      ],
    });
    this.change(begun);
    this.to = to;
    const { donateTargetId: id } = to;
    this.campaign = new Loaded(async () => (id ? readCampaign(id) : undefined), id ? campaigns.get(id) : undefined);
  }

  override dispose(): void {
    this.campaign.dispose();
    super.dispose();
  }

  readonly onChangedMoney = (money: number | undefined): void => {
    const moneyData = moneySelectorData.find((each) => each === money);
    this.change(money === undefined ? { money } : { money, moneyData });
  };

  /**
   * Announces the donation and shows how to pay it. Gives true once that is closed, false when the giver rather leaves, and
   * nothing when they go on with the form.
   */
  readonly handleNext = (): Promise<boolean | undefined> =>
    this.submit(async (gift) => {
      const session = sessionNumber();
      const { topPage } = navigator;
      const own = ++gifts;
      /** Who no longer waits for it is asked first, unless they have begun to give once more instead. */
      const pay = async (donation: DonateResponse) =>
        navigator.topPage === topPage || (own === gifts && (await askToPay(donation))) ? this.pay(donation) : true;
      // Who is signed out during the pause or the question, which closes it, hasn't agreed to give as a stranger.
      const send = async () => (session === sessionNumber() ? this.donate(gift) : undefined);
      const { donateTargetId: id } = this.to;
      const refusals = id ? whenGone({ kind: "donateTarget", record: { id } }) : {};
      const sent = await attempt(async () => ((await this.isStillOpen()) ? send() : "stopped"), refusals);
      if (sent !== "stopped") return sent && pay(sent);

      const leaves = await ask({
        title: t("base.oops"),
        message: t("donation.warn-donate-target-pause-completed"),
        cancelText: t("base.next"),
        okText: t("base.quit"),
      });
      if (leaves) return false;
      const donation = await attempt(send, refusals);
      return donation && pay(donation);
    });

  /** Asks anew: since the form was opened, the campaign can have been paused or completed. */
  private async isStillOpen(): Promise<boolean> {
    const { donateTargetId } = this.to;
    openDonateResult.prepare(); // a gift that is announced needs the way to pay it, also when the network is lost then
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return !donateTargetId || !isStopped(await readCampaign(donateTargetId));
  }

  /** Gives nothing when nobody knows whether it has arrived, which its giver is told. */
  private async donate({
    money,
    wish = "",
    isAnonymous = false,
    ...visitor
  }: Gift): Promise<DonateResponse | undefined> {
    const { userId, donateTargetId, companionId } = this.to;
    // Who has signed in since is known.
    const { fullName = "", email = "" } = getTokenInfo() ? {} : visitor;
    try {
      return await DonateClient.donate({
        ownerId: userId,
        donateTargetId: donateTargetId || null,
        amount: money,
        message: wish,
        incognito: isAnonymous,
        userFullname: fullName,
        userEmail: email,
        companionId: companionId || undefined,
      });
    } catch (failure) {
      if (!isLost(failure)) throw failure;
      tellThatItMayHaveArrived();
      return undefined;
    }
  }

  private async pay(donation: DonateResponse): Promise<true> {
    const { id, amount, donateTarget } = donation;
    this.announced = donation;
    if (donateTarget)
      logEvent("view_donate_response", { ...campaignParameters(donateTarget), transaction_id: id, amount });
    await payDonation(donation);
    return true;
  }
}
