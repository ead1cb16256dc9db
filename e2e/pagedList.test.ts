import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { drag } from "./touch.ts";

const open = "/e2e/gallery.html?pagedList";
const path = "/api/frontend/common/config/v1";
const row = (page: Page, id: number) => page.getByText(new RegExp(`^Hàng ${id},`));

test("a list goes on as long as one scrolls, and stays where it was under another page", async ({ page }) => {
  await page.goto(open);
  await expect(row(page, 1)).toBeVisible();
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(row(page, 120)).toBeInViewport({ timeout: 100 });
  }).toPass();

  await page.mouse.wheel(0, -4000);
  await expect(row(page, 120)).not.toBeInViewport();
  const seen = page.getByText((await page.getByRole("article").nth(3).textContent())!, { exact: true });
  const place = await seen.boundingBox();
  await page.getByRole("button", { name: "cover" }).click();
  await expect(page.getByText("Trang trên")).toBeVisible();
  await page.waitForTimeout(500); // by then the covered page is no longer drawn
  await page.goBack();
  expect(await seen.boundingBox()).toEqual(place);

  await page.getByRole("button", { name: "tab" }).click();
  await expect(row(page, 1)).toBeInViewport();
});

test("pulling a list down loads it anew", async ({ page, world }) => {
  await page.goto(open);
  await expect(page.getByText("Hàng 1, lần 1")).toBeVisible();
  await drag(page, [200, 300], [200, 330]);
  await drag(page, [200, 300], [200, 600]);
  await expect(page.getByText("Hàng 1, lần 2")).toBeVisible();
  await page.getByRole("button", { name: "tab" }).click();
  await expect(page.getByText("Hàng 1, lần 3")).toBeVisible();

  world.switches.faults.push({ path, status: 500, times: 1 });
  await drag(page, [200, 300], [200, 600]);
  await expect(page.getByText("Không tải được.")).toBeVisible();
  await expect(page.getByText("Hàng 1, lần 3")).toBeVisible();
});

test("each page that doesn't arrive can be asked for again", async ({ page, world }) => {
  world.switches.faults.push({ path, status: 500, times: 1 });
  await page.goto(open);
  await expect(page.getByText("Đầu trang")).toBeVisible();
  await page.getByRole("button", { name: "Tải lại trang" }).click();
  await expect(row(page, 1)).toBeVisible();

  world.switches.faults.push({ path, status: 500, times: 1 });
  await page.mouse.move(200, 500);
  const retry = page.getByRole("button", { name: "Thử lại" });
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(retry).toBeInViewport({ timeout: 100 });
  }).toPass();
  await retry.click();
  await expect(retry).toBeHidden();
});

test("a list goes on after a refresh that fails while its next page is on its way", async ({ page, world }) => {
  world.switches.faults.push({ path, times: 1 }, { path, delay: 1500, times: 1 }, { path, status: 500, times: 1 });
  await page.goto(`${open}&short`);
  await expect(row(page, 1)).toBeVisible();
  await page.getByRole("button", { name: "tab" }).click();
  await expect(page.getByText("Không tải được.")).toBeVisible();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 800);
  await expect(row(page, 12)).toBeVisible();
});

test("an empty list says so", async ({ page }) => {
  await page.goto(`${open}&nothing`);
  await expect(page.getByText("Chưa có dữ liệu")).toBeVisible();
});
