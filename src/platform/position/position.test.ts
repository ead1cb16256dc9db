import type { PermissionStatus, WatchPositionCallback } from "@capacitor/geolocation";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { myPosition, requestLocationPermission } from "./position.ts";

vi.mock("../platform.ts", () => ({ isPhone: true, platform: "ios" }));
vi.mock("@capacitor/geolocation", () => ({ Geolocation: phone }));

const phone = vi.hoisted(() => ({
  checkPermissions: vi.fn<() => Promise<PermissionStatus>>(),
  requestPermissions: vi.fn<() => Promise<PermissionStatus>>(),
  watchPosition: vi.fn<(options: unknown, tell: WatchPositionCallback) => Promise<string>>(),
  clearWatch: vi.fn<(watch: { id: string }) => Promise<void>>(),
}));
const roughly: PermissionStatus = { location: "denied", coarseLocation: "granted" };
const refused: PermissionStatus = { location: "denied", coarseLocation: "denied" };
const unasked: PermissionStatus = { location: "prompt", coarseLocation: "prompt" };
const off = { code: "OS-PLUG-GLOC-0007" };

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.resetAllMocks();
});

test("tells what the user allows, and that the phone's location is off", async () => {
  phone.checkPermissions.mockResolvedValueOnce(roughly);
  expect(await requestLocationPermission()).toBe("granted");
  expect(phone.requestPermissions).not.toHaveBeenCalled();
  phone.checkPermissions.mockResolvedValue(unasked);
  phone.requestPermissions.mockResolvedValueOnce(roughly);
  expect(await requestLocationPermission()).toBe("granted");
  phone.requestPermissions.mockResolvedValueOnce(refused);
  expect(await requestLocationPermission()).toBe("permanentlyDenied");
  const refuseLate = async () => {
    vi.advanceTimersByTime(1000);
    return refused;
  };
  phone.requestPermissions.mockImplementationOnce(refuseLate); // somebody reads and answers
  expect(await requestLocationPermission()).toBe("denied");
  phone.checkPermissions.mockResolvedValue(refused);
  phone.requestPermissions.mockImplementationOnce(refuseLate); // a slow phone, which no longer asks
  expect(await requestLocationPermission()).toBe("permanentlyDenied");
  phone.requestPermissions.mockRejectedValueOnce(off);
  expect(await requestLocationPermission()).toBe("off");
});

test("looks for the position only where it may, and not for ever", async () => {
  phone.checkPermissions.mockResolvedValueOnce(refused);
  expect(await myPosition()).toBeUndefined();
  phone.checkPermissions.mockRejectedValueOnce(off);
  expect(await myPosition()).toBeUndefined();
  expect(phone.watchPosition).not.toHaveBeenCalled();
  expect(phone.requestPermissions).not.toHaveBeenCalled();

  phone.checkPermissions.mockResolvedValue(roughly);
  phone.watchPosition.mockResolvedValueOnce("7");
  phone.clearWatch.mockResolvedValue();
  const never = myPosition();
  await vi.waitFor(() => expect(phone.watchPosition).toHaveBeenCalled());
  vi.advanceTimersByTime(10_000);
  expect(await never).toBeUndefined();
  await vi.waitFor(() => expect(phone.clearWatch).toHaveBeenCalledExactlyOnceWith({ id: "7" }));
  // Android would ask whom it allows more, in the middle of anything.
  expect(phone.watchPosition.mock.lastCall![0]).toMatchObject({ enableHighAccuracy: false });
});

test("where the phone was an hour ago isn't where it is, and what it doesn't know yet it may still find", async () => {
  phone.checkPermissions.mockResolvedValue(roughly);
  phone.clearWatch.mockResolvedValue();
  const at = (latitude: number, timestamp: number) =>
    ({ timestamp, coords: { latitude, longitude: 105.8 } }) as Parameters<WatchPositionCallback>[0];
  phone.watchPosition.mockImplementationOnce(async (_, tell) => {
    tell(at(10, Date.now() - 3_600_000));
    tell(null, { code: "OS-PLUG-GLOC-0002" });
    tell(at(21, Date.now() - 1000));
    tell(at(22, Date.now()));
    return "8";
  });
  expect(await myPosition()).toEqual({ lat: 21, lng: 105.8 });
  await vi.waitFor(() => expect(phone.clearWatch).toHaveBeenCalledExactlyOnceWith({ id: "8" }));

  phone.watchPosition.mockImplementationOnce(async (_, tell) => {
    tell(null, { code: "OS-PLUG-GLOC-0003" });
    return "9";
  });
  expect(await myPosition()).toBeUndefined();
  await vi.waitFor(() => expect(phone.clearWatch).toHaveBeenLastCalledWith({ id: "9" }));
});
