import { expect, test, vi } from "vitest";
import { provinceAt } from "./province.ts";

const phone = vi.hoisted(() => ({
  platform: "ios",
  reverseGeocode: vi.fn<() => Promise<unknown>>(),
  find: vi.fn<() => Promise<unknown>>(),
}));
vi.mock("../platform.ts", () => ({
  isPhone: true,
  get platform() {
    return phone.platform;
  },
}));
vi.mock("@capgo/nativegeocoder", () => ({ NativeGeocoder: phone }));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => phone }));

test("a province that the phone doesn't know is an empty text", async () => {
  const here = { lat: 21, lng: 105.8 };
  const places = [{ administrativeArea: "Đống Đa" }, { administrativeArea: "Hà Nội" }];
  phone.reverseGeocode.mockResolvedValueOnce({ addresses: places });
  expect(await provinceAt(here)).toBe("Hà Nội");
  phone.reverseGeocode.mockResolvedValueOnce({ addresses: [] });
  expect(await provinceAt(here)).toBe("");
  phone.reverseGeocode.mockRejectedValueOnce(new Error("no network"));
  expect(await provinceAt(here)).toBe("");

  phone.platform = "android";
  phone.find.mockResolvedValueOnce({ name: "Hà Nội" });
  expect(await provinceAt(here)).toBe("Hà Nội");
  phone.find.mockResolvedValueOnce({});
  expect(await provinceAt(here)).toBe("");
  expect(phone.reverseGeocode).toHaveBeenCalledTimes(3);
});
