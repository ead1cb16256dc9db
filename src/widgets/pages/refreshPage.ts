import { saysGone } from "../../core/server/failures.ts";
import type { Loaded } from "../../core/state/Loaded.ts";
import { t } from "../../core/texts.ts";
import { showFailure } from "../dialogs/errorDialogs.tsx";

/**
 * Loads anew what somebody has pulled down. When that fails, what is on screen stays, and would else pass for the newest;
 * of what is gone, the page itself tells.
 */
export async function refreshPage(load: () => Promise<unknown>, ...parts: readonly Loaded<unknown>[]): Promise<void> {
  await load();
  const failure = parts.map(({ state }) => state.failure).find((each) => each !== undefined);
  if (failure !== undefined && !saysGone(failure)) showFailure(failure, t("base.fail_to_load"));
}
