import { afterEach, expect, test, vi } from "vitest";
import { drawPicture, type Size } from "./drawPicture.ts";

afterEach(() => vi.unstubAllGlobals());

test.each<[Size, least: Size | undefined, drawn: string]>([
  [{ width: 4032, height: 3024 }, { width: 2000, height: 1400 }, "2000 × 1500"],
  // A phone draws nothing that has more than 2²⁴ dots.
  [{ width: 14_000, height: 1400 }, { width: 2000, height: 1400 }, "12953 × 1295"],
  [{ width: 8064, height: 6048 }, undefined, "4730 × 3546"],
])("a picture of %o that needn't be larger than %o is drawn as one of %s", async (picture, least, drawn) => {
  const canvas = vi.fn(
    class {
      getContext = () => ({ fillRect() {}, drawImage() {} });
      convertToBlob = async () => new Blob();
    },
  );
  vi.stubGlobal("OffscreenCanvas", canvas);
  vi.stubGlobal("createImageBitmap", async () => ({ ...picture, close() {} }));
  await drawPicture(new Blob(), { type: "image/jpeg", quality: 0.9, ...(least && { least }) });
  expect(canvas.mock.lastCall?.join(" × ")).toBe(drawn);
});
