import { isPhone } from "./platform.ts";

/** Takes away what the phone shows while the app starts. */
export async function hideLaunchScreen(): Promise<void> {
  if (isPhone) await (await import("@capacitor/splash-screen")).SplashScreen.hide();
}
