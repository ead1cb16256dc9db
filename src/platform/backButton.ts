import { navigator } from "../core/navigation/navigator.ts";
import { platform } from "./platform.ts";

/** Android's back button leaves what is on top, and the app once nothing lies beneath. */
export async function listenToBackButton(): Promise<void> {
  if (platform !== "android") return; // the navigator listens to a browser's itself
  const { App } = await import("@capacitor/app");
  const leave = async () => {
    if (!(await navigator.back())) await App.minimizeApp();
  };
  await App.addListener("backButton", () => void leave());
}
