import type { CapacitorConfig } from "@capacitor/cli";

const config: CapacitorConfig = {
  appId: "vn.quenara2.app",
  appName: "quenara2",
  webDir: "dist",
  backgroundColor: "#ffffff",
  // Older ones can't draw the app's styles; the page says how to renew them.
  android: { minWebViewVersion: 111 },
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
    // Leaves out the code of services that the app doesn't offer.
    SocialLogin: { providers: { apple: true, facebook: true, google: false, twitter: false }, logLevel: 1 },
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
