import { log } from "../core/log.ts";
import { isPhone } from "./platform.ts";

async function tapPhone(): Promise<void> {
  const { Haptics, ImpactStyle } = await import("@capacitor/haptics");
  await Haptics.impact({ style: ImpactStyle.Medium });
}

/** A short, medium tap under the finger, where the device can. */
export function mediumImpact(): void {
  if (isPhone) tapPhone().catch((failure: unknown) => log("No tap", failure));
  else navigator.vibrate?.(20);
}
