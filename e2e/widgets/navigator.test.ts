import { expect, openApp, test } from "../app.ts";
import { top } from "../steps.ts";
import { tapTwice } from "../touch.ts";

test("a covered page keeps its text and place, and a changed form asks before it is left", async ({ page }) => {
  await page.goto("/e2e/gallery.html?navigator");
  await page.getByRole("textbox").fill("kept");
  await page.getByText("The end").scrollIntoViewIfNeeded();
  const scrolled = () => page.locator("[data-route='/gallery'] > div").evaluate((element) => element.scrollTop);
  const before = await scrolled();
  expect(before).toBeGreaterThan(1000);

  await page.getByRole("button", { name: "Next" }).evaluate((button: HTMLElement) => button.click());
  await expect(page.getByRole("heading", { name: "Form 2" })).toBeVisible();
  await expect(page.getByRole("heading", { name: "Form 1" })).toBeHidden();

  // The browser's back button closes what lies in the page, then asks, and "stay" stays.
  await page.getByRole("button", { name: "Open panel" }).click();
  await page.getByRole("textbox").fill("typed");
  await page.goBack();
  await expect(page.getByText("Panel", { exact: true })).toBeHidden();
  await page.goBack();
  await page.getByRole("button", { name: "Stay" }).click();
  await expect(page.getByRole("textbox")).toHaveValue("typed");
  await page.goBack();
  await expect(page.getByRole("dialog")).toBeVisible();
  await expect.poll(() => page.evaluate(() => history.state?.steps)).toBe(1); // the step back is there again
  await page.goBack(); // takes the question back
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => history.state?.steps)).toBe(1);
  await expect(page.getByRole("textbox")).toHaveValue("typed");
  await page.goBack();
  await page.getByRole("button", { name: "Leave" }).click();

  await expect(page.getByText("Result: undefined")).toBeAttached();
  await expect(page.getByRole("textbox")).toHaveValue("kept");
  expect(await scrolled()).toBe(before);
});

test("who listens to the screen begins at an opened page, and comes back to where they were", async ({ page }) => {
  await page.goto("/e2e/gallery.html?navigator");
  const next = page.getByRole("button", { name: "Next" });
  await next.press("Enter");
  await expect(page.getByRole("heading", { name: "Form 2" })).toBeVisible();
  await expect(top(page)).toBeFocused();
  await page.goBack();
  await expect(next).toBeFocused();
});

test("a double tap opens one thing, and does nothing in it", async ({ page }) => {
  await page.goto("/e2e/gallery.html?navigator");
  await page.getByRole("button", { name: "Next" }).press("Enter"); // no tap that the next one could belong to
  await expect(page.getByRole("heading", { name: "Form 2" })).toBeVisible();
  // The next page has the same button in the same place.
  const { x, y } = (await top(page).getByRole("button", { name: "Next" }).boundingBox())!;
  await tapTwice(page, [x + 5, y + 5], [x + 35, y + 5]); // too far for the browser to count it as the second click of two
  await expect(page.getByRole("heading", { name: "Form 3" })).toBeVisible();
  await expect(page.getByRole("heading", { name: "Form 4" })).toHaveCount(0);
});

test("an error in one page leaves the others alone, and nothing there to ask about", async ({ page }) => {
  await page.goto("/e2e/gallery.html?navigator");
  await page.getByRole("button", { name: "Next" }).click();
  await page.getByRole("textbox").last().fill("typed");
  await page.getByRole("button", { name: "Fail" }).last().click();
  await expect(page.getByRole("heading", { name: "Form 2" })).toBeHidden();
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Form 1" })).toBeVisible();
});

test("each tap that opens something gives the browser an entry to take back, and nothing else does", async ({
  page,
}) => {
  // Browsers skip what a page adds by itself, which Playwright's own step back does not.
  await page.addInitScript(() => {
    const push = history.pushState.bind(history);
    history.pushState = (...entry) => {
      document.documentElement.lang += "+";
      push(...entry);
    };
  });
  const added = () => page.evaluate(() => document.documentElement.lang.split("+").length - 1);
  await page.goto("about:blank");
  await openApp(page, "/donate-target/c1");
  const campaign = page.locator("[data-route='/donate_target_detail']");
  await expect(campaign.getByRole("heading", { level: 1 })).toBeVisible();
  expect(await added()).toBe(0);

  await campaign.getByRole("heading", { level: 1 }).click(); // the campaign came by a link
  await expect.poll(added).toBe(1);
  await campaign.getByRole("button", { name: "Ảnh 2 trên 12" }).click();
  const photo = page.locator("[data-route='/media_view']");
  await expect(photo).toBeVisible();
  expect(await added()).toBe(2);
  await page.goBack();
  await expect(photo).toBeHidden();
  await page.goBack();
  await expect(campaign).toBeHidden();
  expect(await added()).toBe(2);
  await page.goBack();
  expect(page.url()).toBe("about:blank");
});
