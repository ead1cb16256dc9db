import { isPhone, platform } from "./platform.ts";

/** How high the part of the page is that lies behind the status bar. */
function heightBehind(): number {
  const { documentElement: page } = document;
  page.style.setProperty("--status-bar", "env(safe-area-inset-top)");
  return Number.parseFloat(getComputedStyle(page).getPropertyValue("--status-bar"));
}

/**
 * Draws the clock and signs of the phone's transparent status bar for what lies behind it, and Android's buttons below the
 * page as well.
 */
export async function setStatusBarOver(background: "light" | "dark"): Promise<void> {
  if (!isPhone) return;
  const { SystemBars, SystemBarsStyle } = await import("@capacitor/core");
  // With a web view before 140, Android's shell keeps the page between the bars, and leaves the white window behind them.
  const isBehind = platform === "ios" || heightBehind() > 0;
  await SystemBars.setStyle({
    style: background === "dark" && isBehind ? SystemBarsStyle.Dark : SystemBarsStyle.Light,
  });
}
