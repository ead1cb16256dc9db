import { logError } from "../../core/log.ts";
import type { Position } from "../../core/records/Position.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { isPhone } from "../platform.ts";

const LONGEST_SEARCH = 5000;

/** The province around a place, as the device calls it; an empty text where it knows none, as no browser does. */
export async function provinceAt({ lat, lng }: Position): Promise<string> {
  if (!isPhone) return "";
  try {
    const { NativeGeocoder } = await import("@capgo/nativegeocoder");
    const search = NativeGeocoder.reverseGeocode({
      latitude: lat,
      longitude: lng,
      useLocale: false,
      defaultLocale: "vi",
    });
    return (await withinTime(search, LONGEST_SEARCH)).addresses.at(-1)?.administrativeArea ?? "";
  } catch (failure) {
    logError("The province wasn't found", failure);
    return "";
  }
}
