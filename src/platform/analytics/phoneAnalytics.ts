import type { FirebaseAnalyticsPlugin } from "@capacitor-firebase/analytics";
import { registerPlugin } from "@capacitor/core";
import type { AnalyticsService } from "./analytics.ts";

// Importing the package would bring in what browsers need of it.
const FirebaseAnalytics = registerPlugin<FirebaseAnalyticsPlugin>("FirebaseAnalytics");

/** The service drops longer texts. */
const LONGEST_TEXT = 100;

export const logEvent: AnalyticsService["logEvent"] = (name, parameters) => {
  const entries = Object.entries(parameters).map(([key, value]) => {
    return [key, typeof value === "string" ? value.slice(0, LONGEST_TEXT) : value] as const;
  });
  return FirebaseAnalytics.logEvent({ name, params: Object.fromEntries(entries) });
};
