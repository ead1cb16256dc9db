import { expect, openApp, test } from "./app.ts";

test("the app opens", async ({ page }) => {
  await openApp(page);
  await expect(page.getByRole("heading", { name: "quenara2" })).toBeVisible();
});
