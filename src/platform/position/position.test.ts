import type { PermissionStatus } from "@capacitor/geolocation";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { myPosition, requestLocationPermission } from "./position.ts";

vi.mock("../platform.ts", () => ({ isPhone: true }));
vi.mock("@capacitor/geolocation", () => ({ Geolocation: phone }));

const phone = vi.hoisted(() => ({
  checkPermissions: vi.fn<() => Promise<PermissionStatus>>(),
  requestPermissions: vi.fn<() => Promise<PermissionStatus>>(),
  getCurrentPosition: vi.fn<() => Promise<unknown>>(),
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
  expect(phone.getCurrentPosition).not.toHaveBeenCalled();
  expect(phone.requestPermissions).not.toHaveBeenCalled();

  phone.checkPermissions.mockResolvedValue(roughly);
  phone.getCurrentPosition.mockReturnValueOnce(new Promise(() => {}));
  const never = myPosition();
  await vi.waitFor(() => expect(phone.getCurrentPosition).toHaveBeenCalled());
  vi.advanceTimersByTime(10_000);
  expect(await never).toBeUndefined();
  // Android would ask whom it allows more, in the middle of anything.
  expect(phone.getCurrentPosition).toHaveBeenCalledWith(expect.objectContaining({ enableHighAccuracy: false }));
});
