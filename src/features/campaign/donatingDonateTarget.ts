import { whenSignedOut } from "../../core/session.ts";
import { openDonateTargetDetail } from "./routes.ts";

/** The campaign that the user was about to donate to, to find it again after signing in. */
let donatingDonateTargetId: string | undefined;

whenSignedOut(() => setDonatingDonateTarget(undefined));

export function setDonatingDonateTarget(id: string | undefined): void {
  donatingDonateTargetId = id;
}

export function reopenDonatingDonateTarget(): void {
  if (donatingDonateTargetId === undefined) return;
  void openDonateTargetDetail({ donateTargetId: donatingDonateTargetId });
  donatingDonateTargetId = undefined;
}
