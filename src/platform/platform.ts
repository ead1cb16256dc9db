declare global {
  /** Put there by the phone's shell before the app's own code runs. */
  var Capacitor: { getPlatform(): string } | undefined;
}

const name = globalThis.Capacitor?.getPlatform();

/** What the app runs on. Only this folder asks: everything above it uses what the folder's modules offer. */
export const platform: "android" | "ios" | "browser" = name === "android" || name === "ios" ? name : "browser";

export const isPhone = platform !== "browser";
