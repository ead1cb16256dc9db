import { navigator } from "../core/navigation/navigator.ts";
import { getTokenInfo, whenSignedOut } from "../core/server/session.ts";

/** Opens the page that a visitor was reading when something on it asked them to sign in. */
let openAgain: (() => void) | undefined;

whenSignedOut(() => (openAgain = undefined));

/** Whoever signs in on the way finds their page again. Who comes back without is still there. */
export async function signInFromPage(openLogin: () => Promise<unknown>): Promise<void> {
  openAgain = navigator.wayBackToPage;
  await openLogin();
  if (!getTokenInfo()) openAgain = undefined;
}

/** Takes that page when the app starts anew, and gives what opens it. */
export function takePageLeft(): () => void {
  const open = getTokenInfo() && openAgain;
  openAgain = undefined;
  return () => open?.();
}
