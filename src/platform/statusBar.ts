import { isPhone } from "./platform.ts";

/** Draws the clock and signs of the phone's transparent status bar for what lies behind it. */
export async function setStatusBarOver(background: "light" | "dark"): Promise<void> {
  if (!isPhone) return;
  const { StatusBar, Style } = await import("@capacitor/status-bar");
  await StatusBar.setStyle({ style: background === "dark" ? Style.Dark : Style.Light });
}
