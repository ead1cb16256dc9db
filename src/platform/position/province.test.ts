import { expect, test, vi } from "vitest";
import { provinceAt } from "./province.ts";

const phone = vi.hoisted(() => ({ reverseGeocode: vi.fn<() => Promise<unknown>>() }));
vi.mock("../platform.ts", () => ({ isPhone: true }));
vi.mock("@capgo/nativegeocoder", () => ({ NativeGeocoder: phone }));

test("a province that the phone doesn't know is an empty text", async () => {
  const here = { lat: 21, lng: 105.8 };
  const places = [{ administrativeArea: "Đống Đa" }, { administrativeArea: "Hà Nội" }];
  phone.reverseGeocode.mockResolvedValueOnce({ addresses: places });
  expect(await provinceAt(here)).toBe("Hà Nội");
  phone.reverseGeocode.mockResolvedValueOnce({ addresses: [] });
  expect(await provinceAt(here)).toBe("");
  phone.reverseGeocode.mockRejectedValueOnce(new Error("no network"));
  expect(await provinceAt(here)).toBe("");
});
