import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";

// A campaign may have a code that transfers to it begin with.

const SHORTEST = 4;
const SYNTAX = /^[a-zA-Z0-9 ]+$/;

/** The code as it goes out: in capitals, with single blanks. */
export const normalizeSyntax = (typed: string): string => typed.split(" ").filter(Boolean).join(" ").toUpperCase();

/** What is wrong with a code; an empty one is none. */
export function syntaxError(typed: string): string | undefined {
  if (typed.trim() === "") return undefined;
  if (typed.replaceAll(" ", "").length < SHORTEST) return t("donation.invalid-length-syntax");
  return SYNTAX.test(typed) ? undefined : t("donation.invalid-syntax");
}

/** What the server says to a code: `attempt(() => DonateClient.checkSyntax(syntax), syntaxRefusals(tell))`. */
export const syntaxRefusals = (tell: (error: string) => void): Refusals => ({
  "invalid-donate-target-syntax": () => tell(t("donation.invalid-syntax")),
  "donate-target-syntax-used": () => tell(t("donation.invalid-syntax-used")),
});
