import { isPhone, platform } from "./platform.ts";

/** How high the part of the page is that lies behind the status bar. */
function heightBehind(): number {
  const { documentElement: page } = document;
  page.style.setProperty("--status-bar", "env(safe-area-inset-top)");
  return Number.parseFloat(getComputedStyle(page).getPropertyValue("--status-bar"));
}

/** Draws the clock and signs of the phone's transparent status bar for what lies behind it. */
export async function setStatusBarOver(background: "light" | "dark"): Promise<void> {
  if (!isPhone) return;
  const { StatusBar, Style } = await import("@capacitor/status-bar");
  // With a web view before 140, Android's shell keeps the page below the bar, and leaves the white window behind it.
  const isBehind = platform === "ios" || heightBehind() > 0;
  await StatusBar.setStyle({ style: background === "dark" && isBehind ? Style.Dark : Style.Light });
}
