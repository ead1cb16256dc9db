import { platform } from "./platform.ts";

interface AppSettingsPlugin {
  open(): Promise<void>;
}

/**
 * Opens this app's page in the device's settings, where its permissions are, and tells whether it did. A browser has
 * none to open.
 */
export async function openAppSettings(): Promise<boolean> {
  if (platform === "ios") location.assign("app-settings:");
  if (platform === "android") {
    const { registerPlugin } = await import("@capacitor/core");
    await registerPlugin<AppSettingsPlugin>("AppSettings").open();
  }
  return platform !== "browser";
}
