import { readFileSync } from "node:fs";
import type { CapacitorConfig } from "@capacitor/cli";

/** Android has classes of the app's own in their place, or needs none. */
const ONLY_FOR_IPHONES = ["@capacitor-community/media", "@capacitor/keyboard", "@capgo/nativegeocoder"];
const { dependencies } = JSON.parse(readFileSync("package.json", "utf8")) as { dependencies: object };

const config: CapacitorConfig = {
  appId: "vn.quenara2.app",
  appName: "quenara2",
  webDir: "dist",
  backgroundColor: "#ffffff",
  // It would log the tokens that the page hands to the phone, and gets from it.
  loggingBehavior: "none",
  android: {
    // Older ones can't draw the app's styles; the page says how to renew them.
    minWebViewVersion: 111,
    includePlugins: Object.keys(dependencies).filter((name) => !ONLY_FOR_IPHONES.includes(name)),
    // The shell would answer those of every web page that the app shows.
    resolveServiceWorkerRequests: false,
  },
  server: { errorPath: "outdated.html" },
  plugins: {
    // The app takes it away as soon as it can be seen; this is only the longest time.
    SplashScreen: { launchShowDuration: 5000 },
    // The app is light, also on a phone that is dark.
    StatusBar: { style: "LIGHT" },
    // As index.html says, which Android reads only once the first page is drawn.
    SystemBars: { style: "LIGHT", initialViewportFitValueHint: "cover" },
    // An iPhone's keyboard lets through what lies behind it, which would be black.
    Keyboard: { autoBackdropColor: "auto" },
    LocalNotifications: { smallIcon: "app_icon", iconColor: "#F54A00" },
  },
  // The count of what people do needs no advertiser's id. Leaving that out takes this version of Swift.
  experimental: {
    ios: {
      spm: {
        swiftToolsVersion: "6.1",
        packageTraits: { "@capacitor-firebase/analytics": ["AnalyticsWithoutAdIdSupport"] },
      },
    },
  },
};

export default config;
