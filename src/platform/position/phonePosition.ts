import { Geolocation, type PermissionStatus } from "@capacitor/geolocation";
import type { Position } from "../../core/records/Position.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { askPermission } from "../permission.ts";
import { platform } from "../platform.ts";
import type { LocationPermission } from "./position.ts";

/** The plugin's word for a phone that doesn't look for its position at all. */
const IS_OFF = "OS-PLUG-GLOC-0007";

/** It doesn't know its position yet, but an iPhone goes on looking. */
const IS_UNKNOWN = "OS-PLUG-GLOC-0002";

/** Found in the last minute, it still holds. */
const MAXIMUM_AGE = 60_000;

const hasCode = (failure: unknown, code: string) => (failure as { code?: unknown }).code === code;
const isOff = (failure: unknown) => hasCode(failure, IS_OFF);

/** Roughly is enough: the user may have allowed no more. */
const isGranted = ({ coarseLocation }: PermissionStatus): boolean => coarseLocation === "granted";

export async function requestPermission(): Promise<LocationPermission> {
  try {
    // Android would ask who has allowed it only roughly for more, again and again.
    const before = await Geolocation.checkPermissions();
    if (isGranted(before)) return "granted";
    const ask = async () => (isGranted(await Geolocation.requestPermissions()) ? "granted" : "denied");
    return await askPermission(ask, before.coarseLocation === "denied");
  } catch (failure) {
    if (isOff(failure)) return "off";
    throw failure;
  }
}

export async function isAllowed(): Promise<boolean> {
  try {
    return isGranted(await Geolocation.checkPermissions());
  } catch (failure) {
    if (isOff(failure)) return false;
    throw failure;
  }
}

/** Asked for its position once, an iPhone often gives up before it has found it. So this waits for the first news of it. */
export async function locate(longest: number): Promise<Position> {
  // Here too, it would ask for more.
  const enableHighAccuracy = (await Geolocation.checkPermissions()).location === "granted";
  /** An iPhone first tells where it was when it last looked, however long ago. */
  const oldest = platform === "ios" ? Date.now() - MAXIMUM_AGE : 0;
  let watch: Promise<string> | undefined;
  const found = new Promise<Position>((resolve, reject) => {
    const options = { enableHighAccuracy, maximumAge: MAXIMUM_AGE, timeout: longest };
    watch = Geolocation.watchPosition(options, (news, failure) => {
      if (news && news.timestamp >= oldest) resolve({ lat: news.coords.latitude, lng: news.coords.longitude });
      else if (failure && !hasCode(failure, IS_UNKNOWN)) reject(failure as Error);
    });
    watch.catch(reject);
  });
  return withinTime(found, longest).finally(() => {
    // Android has ended one that failed.
    watch?.then((id) => Geolocation.clearWatch({ id })).catch(() => {});
  });
}
