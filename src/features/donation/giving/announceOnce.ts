import { isSameText } from "../../../core/formats/validation.ts";
import { isLost, UnsureException } from "../../../core/server/failures.ts";
import { getTokenInfo } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { DonateClient, type Donation } from "../../campaign/DonateClient.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { makeOnce } from "../../things/makeOnce.ts";
import type { DonateResponse } from "../records.ts";

/** The user's unpaid donations. Visitors have no such list. */
const newest = async (): Promise<readonly DonateResponse[]> =>
  getTokenInfo() ? (await UserClient.getMyDonation("PENDING")).list : [];

const isIt = (sent: Donation, { doneeUser, donateTarget, amount, message, incognito }: DonateResponse): boolean =>
  doneeUser.id === sent.ownerId &&
  (donateTarget?.id ?? null) === sent.donateTargetId &&
  amount === sent.amount &&
  isSameText(sent.message, message) &&
  incognito === sent.incognito;

/** Nothing was paid yet, so that one more does no harm. */
function tellThatItMayHaveArrived(): void {
  showGeneralDialog({
    title: t("donation.no-answer"),
    message: t("donation.may-have-arrived"),
    okText: t("base.close"),
  });
}

/**
 * Announces what one form gives, and the same only once however often its answer gets lost. Where nobody can look, as for a
 * visitor, its giver is told that it may have arrived, and gets nothing.
 */
export function announceOnce(): (donation: Donation) => Promise<DonateResponse | undefined> {
  const donateOnce = makeOnce<DonateResponse>();
  return async (donation) => {
    try {
      return await donateOnce(() => DonateClient.donate(donation), {
        newest,
        signOf: (made) => (isIt(donation, made) ? "words" : undefined),
        says: { ...donation },
      });
    } catch (failure) {
      const isUnsure = getTokenInfo() ? failure instanceof UnsureException : isLost(failure);
      if (!isUnsure) throw failure;
      tellThatItMayHaveArrived();
      return undefined;
    }
  };
}
