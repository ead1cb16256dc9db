import { expect, test } from "../app.ts";
import { becomePhone } from "../phoneShell.ts";

for (const place of ["a browser", "a phone"])
  test(`a photo from another host, which was shown before, is also there in a picture that ${place} draws`, async ({
    page,
  }) => {
    if (place === "a phone") {
      await becomePhone(page);
      await page.route(/pictures/, (route) => route.continue()); // without the browser's cache, as phones ask
    }
    await page.goto("/e2e/gallery.html?drawnPictures");
    const shown = page.getByRole("img", { name: "Lan" });
    await expect.poll(() => shown.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
    await page.getByRole("button", { name: "Vẽ" }).click();

    const middle = await page.getByRole("img", { name: "Ảnh đã vẽ" }).evaluate(async (image: HTMLImageElement) => {
      await image.decode();
      const canvas = document.createElement("canvas");
      canvas.width = canvas.height = 1;
      const brush = canvas.getContext("2d")!;
      brush.drawImage(image, image.naturalWidth / 2, image.naturalHeight / 2, 1, 1, 0, 0, 1, 1);
      return [...brush.getImageData(0, 0, 1, 1).data].join();
    });
    expect(middle).not.toBe("255,255,255,255");
  });
