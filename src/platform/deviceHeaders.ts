import { isPhone, platform } from "./platform.ts";

async function describePhone(): Promise<Record<string, string>> {
  const [{ App }, { Device }] = await Promise.all([import("@capacitor/app"), import("@capacitor/device")]);
  const [{ version }, { identifier }] = await Promise.all([App.getInfo(), Device.getId()]);
  // Android phones send it empty.
  return { APP_VERSION: version, APP_UUID: platform === "ios" ? identifier : "", "X-APP-PLATFORM": platform };
}

let described: Promise<Record<string, string>> | undefined;

/** Which app on which device asks, told with every request to the server. */
export function deviceHeaders(): Promise<Record<string, string>> {
  if (!described) {
    described = isPhone ? describePhone() : Promise.resolve({ "X-APP-PLATFORM": "" });
    // An iPhone that has just started may not tell its id yet: the next request asks again.
    described.catch(() => (described = undefined));
  }
  return described;
}
