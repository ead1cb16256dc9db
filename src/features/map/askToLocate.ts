import type { Position } from "../../core/records/Position.ts";
import { t } from "../../core/texts.ts";
import { myPosition, requestLocationPermission, type LocationPermission } from "../../platform/position/position.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { showGoSettingLocationPermission } from "../../widgets/dialogs/prompts.tsx";

/**
 * Asks whether the app may know where the user is. Who can't be asked any more is told where to allow it, unless they have
 * gone elsewhere by then.
 */
export async function askToLocate(isStillThere = () => true): Promise<LocationPermission> {
  const permission = await requestLocationPermission();
  if (permission === "permanentlyDenied" && isStillThere()) void showGoSettingLocationPermission();
  return permission;
}

/** Where the user is, who has just asked to see it. Unless they refuse to tell, they learn why it isn't known. */
export async function findUser(): Promise<Position | undefined> {
  const permission = await askToLocate();
  if (permission === "off") showErrorMessage(t("event.location-off"));
  if (permission !== "granted") return undefined;
  const position = await myPosition();
  if (!position) showErrorMessage(t("event.position-not-found"));
  return position;
}
