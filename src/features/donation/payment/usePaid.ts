import { useEffect } from "react";
import { HttpFailure } from "../../../core/server/failures.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { UserClient } from "../../profile/UserClient.ts";
import type { DonateResponse } from "../records.ts";

const ASKS_EVERY = 5000;

/**
 * A donation as it is once its money has arrived, which may be another amount than was announced. Who has paid must not be
 * asked to pay once more. Banks take a while, so it mostly comes after its giver is back from their bank's app, or while
 * somebody scans the code with another phone.
 */
export function usePaid(donation: DonateResponse): DonateResponse | undefined {
  const model = useOwnViewModel(() => new Loaded(() => UserClient.getDonateResponseById(donation.id), donation));
  const paid = useViewState(model, ({ value }) => (value?.status === "COMPLETED" ? value : undefined));
  const isPaid = paid !== undefined;
  useEffect(() => {
    if (isPaid) return undefined;
    void model.load();
    const stopListening = whenBack(() => void model.load());
    const asking = setInterval(() => {
      const { loading, failure } = model.state;
      // Such as that the server is asked too often, which nobody should read every few seconds.
      const hasSaidWhy = failure instanceof HttpFailure && failure.told;
      // A slow answer counts only as long as nothing newer is asked.
      if (!document.hidden && !loading && !hasSaidWhy) void model.load();
    }, ASKS_EVERY);
    return () => {
      stopListening();
      clearInterval(asking);
    };
  }, [model, isPaid]);
  return paid;
}
