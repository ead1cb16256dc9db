import { platform } from "./platform.ts";

/** The phone's system, as the server calls it. A browser gets what Android phones do. */
export const systemName = platform === "ios" ? "IOS" : "ANDROID";
