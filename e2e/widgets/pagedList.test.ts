import type { Page } from "@playwright/test";
import { expect, test } from "../app.ts";
import { drawn, scrollTo } from "../scroll.ts";
import { drag } from "../touch.ts";

const open = "/e2e/gallery.html?pagedList";
const path = "/api/frontend/common/config/v1";
const row = (page: Page, id: number) => page.getByText(new RegExp(`^Hàng ${id},`));

test("a list goes on as long as one scrolls, and stays where it was under another page", async ({ page }) => {
  await page.goto(open);
  await expect(row(page, 1)).toBeVisible();
  await scrollTo(page, row(page, 120), 3000);

  await page.mouse.wheel(0, -4000);
  await expect(row(page, 120)).not.toBeInViewport();
  const seen = page.getByText((await page.getByRole("article").nth(3).textContent())!, { exact: true });
  const place = await seen.boundingBox();
  await page.getByRole("button", { name: "cover" }).click();
  await expect(page.getByText("Trang trên")).toBeVisible();
  await expect(seen).toBeHidden(); // it is no longer drawn
  await page.goBack();
  expect(await seen.boundingBox()).toEqual(place);

  await page.getByRole("button", { name: "tab" }).click();
  await expect(row(page, 1)).toBeInViewport();
});

test("a list goes on when a busy phone tells late, and of several moments at once, what is in sight", async ({
  page,
}) => {
  await page.addInitScript(() => {
    window.IntersectionObserver = class extends IntersectionObserver {
      constructor(callback: IntersectionObserverCallback, options?: IntersectionObserverInit) {
        const moments: IntersectionObserverEntry[] = [];
        const tell = () => callback(moments.splice(0), this);
        super((entries) => {
          if (moments.push(...entries) === entries.length) setTimeout(tell, 500);
        }, options);
      }
    };
  });
  await page.goto(open);
  await scrollTo(page, row(page, 120), 3000);
});

test("the rows that one comes to first are drawn ahead, none that one has scrolled past before there was time", async ({
  page,
}) => {
  await page.addInitScript(() => {
    const waiting = new Map<number, IdleRequestCallback>();
    let last = 0;
    window.requestIdleCallback = (work) => {
      waiting.set(++last, work);
      return last;
    };
    window.cancelIdleCallback = (asked) => void waiting.delete(asked);
    const rest = () => {
      const works = [...waiting.values()];
      waiting.clear();
      for (const work of works) work({ didTimeout: false, timeRemaining: () => 50 });
    };
    Object.assign(window, { rest });
  });
  /** The phone has time for so many things, one in each picture. */
  const rest = (times: number) =>
    page.evaluate(async (left) => {
      for (let turn = 0; turn < left; turn++) {
        (window as unknown as { rest: () => void }).rest();
        await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
      }
    }, times);
  const rows = page.getByRole("article");
  const places = () => rows.evaluateAll((all) => all.map((each) => each.getBoundingClientRect()));

  await page.goto(open);
  await expect(row(page, 1)).toBeVisible();
  await rest(1);
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 3000);
  await expect(row(page, 1)).toHaveCount(0);
  await rest(5);
  const all = await places();
  expect(all.filter(({ bottom }) => bottom < -500)).toEqual([]);
  expect(all.filter(({ top }) => top > 844)).toHaveLength(3);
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
  const retry = page.getByRole("button", { name: "Thử lại" });
  await scrollTo(page, retry, 3000);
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

test("a thread that opens at one message goes on both ways without moving what is read", async ({ page, world }) => {
  world.switches.faults.push({ path, times: 1 }, { path, delay: 1000, times: 1 });
  await page.goto("/e2e/gallery.html?thread");
  const message = (id: number) => page.getByText(`Tin ${id}`, { exact: true });
  const nav = (await page.getByRole("navigation").boundingBox())!;
  const top = async (id: number) => (await message(id).boundingBox())?.y;
  await expect.poll(() => top(2500)).toBe(nav.y + nav.height);
  // Earlier messages arrive while one looks at it.
  await message(2500).evaluate((read) => {
    const places = ((window as { places?: Set<number> }).places = new Set<number>());
    const look = () => {
      if (read.isConnected) places.add(read.getBoundingClientRect().top);
      requestAnimationFrame(look);
    };
    look();
  });
  await expect(message(2499)).toBeAttached();
  expect(await page.evaluate(() => [...(window as { places?: Set<number> }).places!])).toEqual([nav.y + nav.height]);

  await page.mouse.move(200, 500);
  const scroll = async (distance: number) => {
    await page.mouse.wheel(0, distance);
    return Number((await page.getByRole("article").first().textContent())!.replace("Tin ", ""));
  };
  await expect.poll(() => scroll(-1000), { intervals: [50] }).toBeLessThan(2460);
  await expect.poll(() => scroll(1000), { intervals: [50] }).toBeGreaterThan(2540);
});

test("messages that were there before their thread open at the same one", async ({ page }) => {
  await page.goto("/e2e/gallery.html?thread&loaded");
  await expect(page.getByText("Tin 2500", { exact: true })).toBeInViewport();
});

test("a conversation begins at its end and stays there, unless one reads on above or looks for something", async ({
  page,
}) => {
  await page.goto("/e2e/gallery.html?thread&chat");
  const message = (id: number) => page.getByText(`Tin ${id}`, { exact: true });
  const tap = (name: string) => page.getByRole("button", { name }).click();
  await expect(message(5000)).toBeInViewport({ ratio: 0.9 });
  await tap("write");
  await expect(message(5001)).toBeInViewport({ ratio: 0.9 });

  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, -1500);
  await expect(message(5001)).not.toBeInViewport();
  await drawn(page);
  const text = await page.evaluate(() => document.elementFromPoint(200, 500)!.textContent);
  const read = page.getByText(text, { exact: true });
  const place = await read.boundingBox();
  await tap("write");
  expect(await read.boundingBox()).toEqual(place);

  await tap("find");
  await expect(message(700)).toBeInViewport({ ratio: 0.9 });
  await tap("newest");
  await expect(message(5000)).toBeInViewport({ ratio: 0.9 });
});

test("each tab within a longer page is found again where one has left it", async ({ page }) => {
  await page.goto("/e2e/gallery.html?innerTabs");
  const tab = (name: string) => page.getByRole("tab", { name });
  const item = (name: string) => page.getByText(name, { exact: true });
  await expect(item("Bài 1")).toBeVisible();
  await tab("Hình ảnh").click();
  await expect(page.getByText("Đầu trang")).toBeInViewport(); // there is no reason to move yet
  await tab("Bài viết").click();

  await scrollTo(page, item("Bài 60"));
  const place = await item("Bài 60").boundingBox();
  await tab("Hình ảnh").click();
  await expect(item("Ảnh 1")).toBeInViewport({ ratio: 0.9 });
  await expect(page.getByText("Đầu trang")).not.toBeInViewport();
  await page.mouse.wheel(0, 500);
  await expect(item("Ảnh 1")).not.toBeInViewport();
  await tab("Sự kiện").click();
  await expect(item("Sự kiện 1")).toBeInViewport({ ratio: 0.9 });
  await tab("Bài viết").click();
  expect(await item("Bài 60").boundingBox()).toEqual(place);
  await tab("Hình ảnh").click();
  await expect(item("Ảnh 1")).not.toBeInViewport();
  await tab("Bài viết").click();
  await scrollTo(page, item("Bài 200"), 3000);
});

test("what comes into the list of another tab disturbs nobody who reads", async ({ page }) => {
  await page.goto("/e2e/gallery.html?innerTabs");
  await page.getByRole("tab", { name: "Hình ảnh" }).click();
  const photo = page.getByText("Ảnh 30", { exact: true });
  await scrollTo(page, photo);
  await page.getByRole("button", { name: "Đăng bài" }).click();
  await expect(photo).toBeInViewport();
  await page.getByRole("tab", { name: "Bài viết" }).click();
  await expect(page.getByText("Bài mới 0")).toBeVisible();
});

test("a list that lost its connection goes on by itself once there is one", async ({ page, context }) => {
  await page.goto(open);
  await expect(row(page, 1)).toBeVisible();
  await context.setOffline(true);
  const retry = page.getByRole("button", { name: "Thử lại" });
  await scrollTo(page, retry, 3000);
  await context.setOffline(false);
  await expect(retry).toBeHidden();
  await scrollTo(page, row(page, 120), 3000);
});
