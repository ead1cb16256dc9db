import { requestLocationPermission } from "../../platform/position/position.ts";
import { showGoSettingLocationPermission } from "../../widgets/dialogs/prompts.tsx";

/** Asks whether the app may know where the user is. Who can't be asked any more is told where to allow it. */
export async function askToLocate(): Promise<boolean> {
  const permission = await requestLocationPermission();
  if (permission === "permanentlyDenied") void showGoSettingLocationPermission();
  return permission === "granted";
}
