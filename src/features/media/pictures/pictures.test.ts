import { expect, test, vi } from "vitest";
import { photoFile } from "../../../../backend/testing.ts";
import { hasOverSizeImage } from "./pictures.ts";
import { draw } from "./pictureThread.ts";

vi.mock(import("./pictureThread.ts"));

const LIMIT = 15 * 2 ** 20;
const heic = (size: number) => new File(["\0\0\0\x18ftypheic", new Uint8Array(size)], "IMG_1.HEIC");

test("what counts is how large a photo is when it is sent", async () => {
  vi.mocked(draw).mockImplementation(async ({ size }) => new Blob([new Uint8Array(size > 2 * LIMIT ? LIMIT + 1 : 9)]));
  expect(await hasOverSizeImage([photoFile(LIMIT), heic(LIMIT)])).toBe(false);
  expect(await hasOverSizeImage([photoFile(), photoFile(LIMIT + 1)])).toBe(true);
  expect(await hasOverSizeImage([heic(2 * LIMIT)])).toBe(true);
});
