import { getTokenInfo, whenSignedOut } from "../../core/server/session.ts";
import { openDonateTargetDetail } from "./routes.ts";

/** The campaign that the user was about to help, to find it again after signing in. */
let donatingDonateTargetId: string | undefined;

whenSignedOut(() => (donatingDonateTargetId = undefined));

/** Whoever signs in on the way finds the campaign again. Who comes back without has changed their mind. */
export async function returnAfterLogin(donateTargetId: string, way: () => Promise<unknown>): Promise<void> {
  if (!getTokenInfo()) donatingDonateTargetId = donateTargetId;
  await way();
  if (!getTokenInfo()) donatingDonateTargetId = undefined;
}

/** Takes that campaign when the app starts anew, and gives what opens it. */
export function takeDonatingDonateTarget(): () => void {
  const donateTargetId = donatingDonateTargetId;
  donatingDonateTargetId = undefined;
  const isSignedIn = getTokenInfo() !== undefined;
  return () => {
    if (donateTargetId !== undefined && isSignedIn) void openDonateTargetDetail({ donateTargetId });
  };
}
