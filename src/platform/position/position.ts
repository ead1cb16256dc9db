import { logError } from "../../core/log.ts";
import type { Position } from "../../core/records/Position.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import type { PermissionStatus } from "../permission.ts";
import { isPhone } from "../platform.ts";

/** "off" when the whole device doesn't look for its position, whatever this app may do. */
export type LocationPermission = PermissionStatus | "off";

/** How one kind of device does it. */
export interface Locator {
  requestPermission(): Promise<LocationPermission>;
  /** Looks whether it may, without asking the user. */
  isAllowed(): Promise<boolean>;
  locate(longest: number): Promise<Position>;
}

/** So many milliseconds a device may look for its position. Some never find it and never say so. */
const LONGEST_SEARCH = 10_000;

const locator = (): Promise<Locator> => (isPhone ? import("./phonePosition.ts") : import("./browserPosition.ts"));

export const requestLocationPermission = async (): Promise<LocationPermission> => (await locator()).requestPermission();

/** Whether the app may know where the device is. Nobody is asked here. */
export async function isLocationAllowed(): Promise<boolean> {
  try {
    return await (await locator()).isAllowed();
  } catch (failure) {
    logError("The device doesn't look for its position", failure);
    return false;
  }
}

/** Where the device is. Nothing when it can't be found in time, or the app isn't allowed to know: nobody is asked here. */
export async function myPosition(): Promise<Position | undefined> {
  try {
    if (!(await isLocationAllowed())) return undefined;
    return await withinTime((await locator()).locate(LONGEST_SEARCH), LONGEST_SEARCH);
  } catch (failure) {
    logError("The position wasn't found", failure);
    return undefined;
  }
}
