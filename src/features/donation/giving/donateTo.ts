import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft, whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { DonateClient } from "../../campaign/DonateClient.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { openChooseDonateTarget, openDonateCompanion } from "../routes.ts";

interface Receiver {
  readonly id: string;
  readonly fullname: string;
}

/**
 * Takes a donation to somebody: to their only running campaign, to the one that the user chooses, or to none. The
 * campaigns are asked for unless they are known.
 */
export async function donateTo({ id: userId, fullname }: Receiver, running?: readonly DonateTarget[]): Promise<void> {
  try {
    const [first, second] =
      running ?? (await whileLoading(() => unlessLeft(DonateClient.getListDonateTarget("ON_GOING", userId)))).list;
    if (second) void openChooseDonateTarget({ userId });
    else if (first) void openDonateCompanion({ userId, donateTargetId: first.id });
    else void openDonateCompanion({ userId, fullname });
  } catch (failure) {
    showFailure(failure);
  }
}
