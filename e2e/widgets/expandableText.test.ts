import { expect, openApp, test } from "../app.ts";

test.beforeEach(({ page }) => openApp(page, "/e2e/gallery.html?expandableText"));

test("the label stands inside the last allowed line at every width", async ({ page }) => {
  const story = page.getByRole("region", { name: "story" });
  const line = (await page.getByRole("region", { name: "short" }).boundingBox())!.height; // some browsers round it
  for (const width of [320, 333, 360, 375, 390, 412, 430, 480]) {
    await page.setViewportSize({ width, height: 844 });
    for (const name of ["story", "address", "faces", "families", "comment"]) {
      const text = page.getByRole("region", { name }).locator("div");
      const lines = name === "comment" ? 2 : 3;
      await expect(text.getByRole("button", { name: "Xem thêm" })).toBeVisible();
      const height = async () => (await text.boundingBox())?.height;
      await expect.poll(height, `${name} at ${width}`).toBeCloseTo(lines * line, 0);
    }
  }
  await expect(story.getByRole("button")).toHaveText("… Xem thêm");
  await expect(page.getByRole("region", { name: "sentence" })).toHaveText(/Gạo… Xem thêm$/);
  for (const name of ["short", "fits", "blanks"]) {
    await expect(page.getByRole("region", { name }).getByRole("button")).toHaveCount(0);
  }
});

test("a text expands and collapses by a tap on it, or by the keyboard", async ({ page }) => {
  const story = page.getByRole("region", { name: "story" });
  await story.getByText("Chị Hồ Thị Nghiêng").click();
  await expect(story).toContainText("trước Tết. Thu gọn");
  await story.getByText("Chị Hồ Thị Nghiêng").click();
  await expect(story).not.toContainText("trước Tết");

  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await expect(story).toContainText("trước Tết");
  await page.keyboard.press("Enter");
  await expect(story).not.toContainText("trước Tết");
});

test("a web address that is cut opens whole and leaves the text as it is", async ({ page }) => {
  const text = page.getByRole("region", { name: "address" });
  await expect(text).not.toContainText("#cap-nhat");
  await text.getByRole("link").click({ position: { x: 20, y: 28 } });
  await expect(page.getByRole("status")).toHaveText(/^https:\/\/example\.org\/.*ngay=2024-10-02#cap-nhat$/);
  await expect(text.getByRole("button")).toHaveText("… Xem thêm");
});
