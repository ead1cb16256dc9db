import { readFile } from "node:fs/promises";
import { expect, test } from "vitest";
import { isImageOversize, pictureFormat } from "./pictureFormat.ts";

test("a picture is what it holds, whatever it is called", async () => {
  const heic = await readFile("backend/data/photos/cau-moi.heic");
  const film = "\0\0\0\x20ftypisom";
  const cases = [
    [heic, "heic"],
    [Buffer.from("\xff\xd8\xff\xe1", "latin1"), "jpeg"],
    [Buffer.from("\x89PNG\r\n\x1a\n", "latin1"), "png"],
    [Buffer.from("GIF89a"), undefined],
    [Buffer.from(film), undefined],
    [Buffer.from(""), undefined],
  ] as const;
  for (const [content, format] of cases) expect(await pictureFormat(new File([content], "IMG_1.JPG"))).toBe(format);
});

test("exactly 15 MiB are not too many", () => {
  const file = (size: number) => new File([new Uint8Array(size)], "1.jpg");
  expect(isImageOversize(file(15_728_640))).toBe(false);
  expect(isImageOversize(file(15_728_641))).toBe(true);
});
