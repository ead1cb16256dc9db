import { whenSessionChanges } from "../../core/server/session.ts";
import { DonateClient } from "./DonateClient.ts";
import type { DonateTarget } from "./records.ts";

/** So many milliseconds the code of a page may take; a later page wants a newer answer. */
const LONGEST_WAY = 30_000;

const answers = new Map<string, Promise<DonateTarget>>();

// They tell what the one who asked may do, and nobody else.
whenSessionChanges(() => answers.clear());

/** Asks for a campaign while the code of its page is still on its way: with a weak signal that saves a second. */
export async function askAhead(id: string): Promise<void> {
  const answer = DonateClient.getDonateTarget(id);
  const forget = () => {
    if (answers.get(id) === answer) answers.delete(id);
  };
  answers.set(id, answer);
  setTimeout(forget, LONGEST_WAY);
  await answer.catch(forget);
}

/** The campaign: as it was asked for ahead, once, and else from the server. */
export function takeCampaign(id: string): Promise<DonateTarget> {
  const answer = answers.get(id);
  answers.delete(id);
  return answer ?? DonateClient.getDonateTarget(id);
}
