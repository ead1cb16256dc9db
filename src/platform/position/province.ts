import { logError } from "../../core/log.ts";
import type { Position } from "../../core/records/Position.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { isPhone } from "../platform.ts";

const LONGEST_SEARCH = 5000;

/** The province around a place, as the device calls it; an empty text where it knows none, as no browser does. */
export async function provinceAt(place: Position): Promise<string> {
  if (!isPhone) return "";
  try {
    const { findProvince } = await import("./phoneProvince.ts");
    return (await withinTime(findProvince(place), LONGEST_SEARCH)) ?? "";
  } catch (failure) {
    logError("The province wasn't found", failure);
    return "";
  }
}
