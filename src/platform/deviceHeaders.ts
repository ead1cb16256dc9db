import { isPhone, platform } from "./platform.ts";

async function describePhone(): Promise<Record<string, string>> {
  const [{ App }, { Device }] = await Promise.all([import("@capacitor/app"), import("@capacitor/device")]);
  // Android phones send it empty, and an iPhone without one leaves it out.
  const id = platform === "ios" ? Device.getId().catch(() => undefined) : { identifier: "" };
  const [{ version }, device] = await Promise.all([App.getInfo(), id]);
  return { APP_VERSION: version, ...(device && { APP_UUID: device.identifier }), "X-APP-PLATFORM": platform };
}

let described: Promise<Record<string, string>> | undefined;

/** Which app on which device asks, told with every request to the server. */
export function deviceHeaders(): Promise<Record<string, string>> {
  if (!described) {
    described = isPhone ? describePhone() : Promise.resolve({ "X-APP-PLATFORM": "" });
    // The next request asks again.
    described.catch(() => (described = undefined));
  }
  return described;
}
