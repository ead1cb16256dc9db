import * as s from "../../core/schema.ts";
import { openOutside } from "../../platform/openOutside.ts";

/** What may stand in a telephone number. Anything else could dial more than the page shows. */
const TELEPHONE = /^[\d+*#\s().-]*\d[\d+*#\s().-]*$/;

/** What the partner's pages can ask of the phone, by the names that they know. */
const HANDLERS = {
  open_tel_link(number: string) {
    if (TELEPHONE.test(number)) void openOutside(`tel:${number.replaceAll(/[^\d+*#]/g, "").replaceAll("#", "%23")}`);
  },
  open_affiliate_link(address: string) {
    void openOutside(address);
  },
} as const;

const Call = s.lenient(
  s.object({ handler: s.oneOf(["open_tel_link", "open_affiliate_link"]), args: s.array(s.unknown) }),
);

/** Does what a page asks for by `parent.postMessage({ handler: "open_tel_link", args: ["1900 1234"] }, "*")`. */
export function handleCall(message: unknown): void {
  const call = Call.read(message);
  const argument = call?.args[0];
  if (call && typeof argument === "string") HANDLERS[call.handler](argument);
}
