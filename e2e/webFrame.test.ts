import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { becomePhone } from "./phoneShell.ts";

const calls = (page: Page, name: string) => page.evaluate((called) => shell.calls[called] ?? [], name);

/** Waits for the web view that a page has asked for. What it tells is told as the phone's own code does. */
async function openedFrame(page: Page) {
  await expect.poll(() => calls(page, "WebFrame.open")).not.toHaveLength(0);
  const { id, ...opened } = (await calls(page, "WebFrame.open")).at(-1)!;
  const tell = (event: string, data: object = {}) =>
    page.evaluate(([name, told]) => shell.tell(`WebFrame.${name}`, told), [event, { id, ...data }] as const);
  return { id, opened, tell };
}

test("a phone shows a page of the web below the bar, which names its site as the phone knows it", async ({ page }) => {
  await becomePhone(page, { late: ["WebFrame.back"] });
  await page.goto("/e2e/gallery.html?phone");
  await expect(page.getByText("ready")).toBeVisible();
  await page.getByRole("button", { name: "FAQ" }).click();
  const { id, opened, tell } = await openedFrame(page);
  const bar = (await page.locator('[data-route="/web_view"] header').boundingBox())!;
  expect(opened).toEqual({
    url: expect.stringMatching(/^https:.*\/faq-embed$/),
    listens: false,
    left: 0,
    top: bar.height,
    right: 0,
    bottom: 24,
  });

  const heading = page.getByRole("heading");
  await expect(heading).toHaveText("FAQ");
  for (const [address, name] of [
    ["https://elsewhere.example.org/faq-embed", "elsewhere.example.org"],
    [undefined, "Một trang web khác"], // a new window, in which anything may stand
    ["https://window.example.org/", "window.example.org"],
    ["blob:https://window.example.org/1f0c", "window.example.org"],
    ["blob:null/1f0c", "Một trang web khác"],
    [String(opened.url), "FAQ"],
  ]) {
    await tell("shows", { address });
    await expect(heading).toHaveText(name!);
  }

  // The phone's back button closes a window of the page first, then the page, and never the app meanwhile.
  const leave = async (wentBack: boolean, number: number) => {
    await page.evaluate(() => shell.tell("App.backButton", {}));
    await expect.poll(() => calls(page, "WebFrame.back")).toHaveLength(number);
    await page.evaluate((answer) => shell.tell("WebFrame.back", answer), { wentBack });
  };
  await leave(true, 1);
  await expect(heading).toHaveText("FAQ");
  await leave(false, 2);
  await expect.poll(() => calls(page, "WebFrame.close")).toEqual([{ id }]);
  await expect(heading).toHaveCount(0);
  expect(await calls(page, "App.minimizeApp")).toEqual([]);
});
