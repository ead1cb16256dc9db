import { Geolocation, type PermissionStatus } from "@capacitor/geolocation";
import type { Position } from "../../core/records/Position.ts";
import { askPermission } from "../permission.ts";
import type { LocationPermission } from "./position.ts";

/** The plugin's word for a phone that doesn't look for its position at all. */
const IS_OFF = "OS-PLUG-GLOC-0007";

/** Found in the last minute, it still holds. */
const MAXIMUM_AGE = 60_000;

const isOff = (failure: unknown) => (failure as { code?: unknown }).code === IS_OFF;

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

export async function locate(): Promise<Position> {
  // Here too, it would ask for more.
  const enableHighAccuracy = (await Geolocation.checkPermissions()).location === "granted";
  const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy, maximumAge: MAXIMUM_AGE });
  return { lat: coords.latitude, lng: coords.longitude };
}
