import { getTokenInfo, whenSignedOut } from "../../core/session.ts";
import { openDonateTargetDetail } from "./routes.ts";

/** The campaign that the user was about to donate to, to find it again after signing in. */
let donatingDonateTargetId: string | undefined;

whenSignedOut(() => setDonatingDonateTarget(undefined));

export function setDonatingDonateTarget(id: string | undefined): void {
  donatingDonateTargetId = id;
}

/** Leads back to it when the app starts anew. Who did so without signing in has changed their mind. */
export function reopenDonatingDonateTarget(): void {
  const donateTargetId = donatingDonateTargetId;
  donatingDonateTargetId = undefined;
  if (donateTargetId !== undefined && getTokenInfo()) void openDonateTargetDetail({ donateTargetId });
}
