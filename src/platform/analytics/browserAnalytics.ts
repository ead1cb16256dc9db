import { settings } from "../../core/settings.ts";
import type { AnalyticsService } from "./analytics.ts";

let isHeard = true;

/** The stand-in server lists them for whoever tries the app. */
export const logEvent: AnalyticsService["logEvent"] = async (name, parameters) => {
  if (!isHeard) return;
  const body = JSON.stringify({ name, parameters });
  const { status } = await fetch(`${settings.api_server_url}/server/analytics`, { method: "POST", body });
  isHeard = status !== 404; // a server that phones alone use
};
