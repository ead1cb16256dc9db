import { useEffect } from "react";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { UserClient } from "../../profile/UserClient.ts";
import type { DonateResponse } from "../records.ts";

const FIRST_PAUSE = 5000;

/** Each pause is so many times as long as the last one: money that came is seen after half its own time at the latest. */
const GROWTH = 1.5;

/**
 * A donation as it is once its money has arrived, which may be another amount than was announced. Who has paid must not be
 * asked to pay once more. Banks take a while, so it mostly comes after its giver is back from their bank's app, or while
 * somebody scans the code with another phone.
 */
export function usePaid(donation: DonateResponse): DonateResponse | undefined {
  const model = useOwnViewModel(
    () => new Loaded(() => UserClient.getDonateResponseById(donation.id, { isSilent: true }), donation),
  );
  const paid = useViewState(model, ({ value }) => (value?.status === "COMPLETED" ? value : undefined));
  const isPaid = paid !== undefined;
  useEffect(() => {
    if (isPaid) return undefined;
    let next: ReturnType<typeof setTimeout> | undefined;
    const askAfter = (pause: number) => {
      next = setTimeout(() => {
        // A slow answer counts only as long as nothing newer is asked.
        if (!document.hidden && !model.state.loading) void model.load();
        askAfter(pause * GROWTH);
      }, pause);
    };
    const begin = () => {
      clearTimeout(next);
      void model.load();
      askAfter(FIRST_PAUSE);
    };
    begin();
    const stopListening = whenBack(begin);
    return () => {
      stopListening();
      clearTimeout(next);
    };
  }, [model, isPaid]);
  return paid;
}
