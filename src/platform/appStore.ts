import { settings } from "../core/settings.ts";
import { platform } from "./platform.ts";

/** Where this device gets newer versions of the app. */
export const storeAddress = platform === "ios" ? settings.app_store_url : settings.google_play_url;
