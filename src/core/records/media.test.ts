import { expect, test } from "vitest";
import { photoUrl, type Photo } from "./media.ts";

const size = (url: string, width: number) => ({ url, dimension: { width, height: width } });
const photo: Photo = { small: size("small", 100), medium: size("medium", 200), large: size("large", 800) };

test.each([
  ["a small avatar takes the smallest", photo, 40, 2, "small"],
  ["a larger one takes what is sharp", photo, 60, 2, "medium"],
  ["no screen asks for more than two dots a pixel", photo, 48, 4, "small"],
  ["what nothing is sharp enough for takes the largest", photo, 2000, 1, "large"],
  ["unknown sizes take the largest", { small: { url: "small" }, large: { url: "large" } }, 40, 1, "large"],
  ["a missing size falls back", { small: size("small", 100), large: { url: null } }, 400, 1, "small"],
  ["no picture at all", {}, 40, 1, undefined],
])("%s", (_, of, width, dots, expected) => {
  expect(photoUrl(of, width, width, dots)).toBe(expected);
});
