import { expect, openApp, test } from "../app.ts";

test("a name fills one line at most, and turns no other words around", async ({ page }) => {
  await openApp(page, "/e2e/gallery.html?names");
  const names = page.locator("bdi");
  await expect(names).toHaveCount(6);
  await expect(names.nth(1)).toHaveText("Mai oàl"); // as sentences have it
  const heights = await names.evaluateAll((all) =>
    all.map((name) => Math.round(name.clientHeight / parseFloat(getComputedStyle(name).lineHeight))),
  );
  expect(heights).toEqual([1, 1, 1, 1, 1, 2]);
  // The mark of a checked account stays, and so does what stands beside a name that is cut.
  for (const name of ["Theo dõi", "Tạo bởi"])
    await expect(page.getByRole("button", { name })).toBeInViewport({ ratio: 1 });

  for (const line of [1, 2]) {
    const words = page.getByRole("paragraph").nth(line).locator("> span");
    const places = await words.evaluateAll((all) => all.map((word) => word.getBoundingClientRect().left));
    expect(places).toEqual(places.toSorted((a, b) => a - b));
  }
});
