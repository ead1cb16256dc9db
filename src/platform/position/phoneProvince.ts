import { registerPlugin } from "@capacitor/core";
import { NativeGeocoder } from "@capgo/nativegeocoder";
import type { Position } from "../../core/records/Position.ts";
import { platform } from "../platform.ts";

/** Ours: on Android, the other one keeps every plugin waiting until the network has answered it. */
const Province = registerPlugin<{ find(place: Position): Promise<{ name?: string }> }>("Province");

export async function findProvince(place: Position): Promise<string | undefined> {
  if (platform === "android") return (await Province.find(place)).name;
  const { lat: latitude, lng: longitude } = place;
  const { addresses } = await NativeGeocoder.reverseGeocode({ latitude, longitude, defaultLocale: "vi" });
  return addresses.at(-1)?.administrativeArea;
}
