import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { becomePhone, PHONES } from "./phoneShell.ts";

const calls = (page: Page, name: string) => page.evaluate((called) => shell.calls[called] ?? [], name);

/** Waits for the web view that a page has asked for. What it tells is told as the phone's own code does. */
async function openedFrame(page: Page, number = 1) {
  await expect.poll(() => calls(page, "WebFrame.open")).toHaveLength(number);
  const { id, ...opened } = (await calls(page, "WebFrame.open")).at(-1)!;
  const tell = (event: string, data: object = {}) =>
    page.evaluate(([name, told]) => shell.tell(`WebFrame.${name}`, told), [event, { id, ...data }] as const);
  return { id, opened, tell };
}

test("a phone shows a page of the web below the bar, which names its site as the phone knows it", async ({ page }) => {
  await becomePhone(page, { late: ["WebFrame.back"] });
  await page.emulateMedia({ reducedMotion: "no-preference" }); // its place moves in from the side
  await page.goto("/e2e/gallery.html?phone");
  await expect(page.getByText("ready")).toBeVisible();
  await page.getByRole("button", { name: "FAQ" }).click();
  const { id, opened, tell } = await openedFrame(page);
  const bar = (await page.locator('[data-route="/web_view"] header').boundingBox())!;
  expect(opened).toEqual({
    url: expect.stringMatching(/^https:.*\/faq-embed$/),
    listens: false,
    left: expect.closeTo(0, 1),
    top: expect.closeTo(bar.height, 1),
    right: expect.closeTo(0, 1),
    bottom: expect.closeTo(24, 1),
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

for (const platform of PHONES) {
  test(`on ${platform}, the app decides where a page may lead out of the web`, async ({ page }) => {
    await becomePhone(page, { platform, answers: { "AppLauncher.openUrl": { completed: true } } });
    await page.emulateMedia({ reducedMotion: "no-preference" }); // a page that is left takes a moment to go
    await page.goto("/e2e/gallery.html?webPage");
    const open = async (number: number) => {
      await page.getByRole("button", { name: "FAQ" }).click();
      return openedFrame(page, number);
    };
    const { id, tell } = await open(1);
    for (const address of ["vn.quenara2.app://zalo?code=1", "shop:1", "content://photos/1", "tel:19001234"])
      await tell("link", { address });
    await expect.poll(() => calls(page, "AppLauncher.openUrl")).toEqual([{ url: "tel:19001234" }]);

    // A link of the app's own opens there, once, though the page goes on to others before it is gone.
    const links = ["terms", "post/abc", "post/other"].map((link) => encodeURIComponent(`https://example.org/${link}`));
    await page.evaluate(
      ([frame, wrapped]) => {
        for (const link of wrapped)
          shell.tell("WebFrame.starts", { id: frame, address: `https://elsewhere.example.org/?link=${link}` });
      },
      [id, links] as const,
    );
    await expect(page.locator('[data-route="/web_view"]')).toHaveCount(0);
    await expect(page.getByRole("status")).toHaveText("https://example.org/post/abc");
    await expect.poll(() => calls(page, "WebFrame.close")).toHaveLength(1);

    // Android's own browser knows whether an app is there, and what to show instead.
    await (await open(2)).tell("link", { address: "intent://shop#Intent;component=vn.quenara2.app/.MainActivity;end" });
    await (await openedFrame(page, 2)).tell("link", { address: "mailto:lan@example.org" });
    await expect.poll(() => calls(page, "AppLauncher.openUrl")).toHaveLength(2);
    const { url } = (await calls(page, "AppLauncher.openUrl")).at(-1)!;
    expect(url).toMatch(platform === "android" ? /^http.*\/faq-embed$/ : /^mailto:/);
    await expect(page.locator('[data-route="/web_view"]')).toHaveCount(platform === "android" ? 0 : 1);
  });

  test(`on ${platform}, a file that a page leads to shows in the phone's own viewer`, async ({ page }) => {
    await becomePhone(page, { platform });
    await page.goto("/e2e/gallery.html?webPage");
    await page.getByRole("button", { name: "FAQ" }).click();
    const { tell, opened } = await openedFrame(page);
    await tell("shows", { address: opened.url });

    const waits = page.getByRole("dialog", { name: "Đang tải tệp…" });
    await tell("downloads");
    await waits.getByRole("button", { name: "Hủy" }).click();
    await tell("downloaded", { path: "/cache/unwanted.pdf" });
    await tell("downloads");
    await expect(waits).toBeVisible();
    await tell("downloaded", { path: "/cache/thu chi.pdf" });
    await expect
      .poll(() => calls(page, "FileViewer.openDocumentFromLocalPath"))
      .toEqual([{ path: "/cache/thu chi.pdf" }]);
    await tell("downloads");
    await tell("downloaded");
    await page.getByRole("dialog", { name: "Chưa mở được tệp này." }).getByRole("button", { name: "Đóng" }).click();
    await expect(page.locator('[data-route="/web_view"]')).toBeVisible();

    // A link to a file alone leaves no empty page behind.
    await page.getByRole("button", { name: "Quay lại" }).click();
    await page.getByRole("button", { name: "FAQ" }).click();
    const next = await openedFrame(page, 2);
    await next.tell("downloads");
    await next.tell("downloaded", { path: "/cache/dieu khoan.pdf" });
    await expect(page.locator('[data-route="/web_view"]')).toHaveCount(0);
  });

  test(`on ${platform}, the bank's token counts only from the bank, and nothing of its visitor stays`, async ({
    page,
  }) => {
    await becomePhone(page, { platform });
    await page.goto("/e2e/gallery.html?socialSignIn");
    await page.getByRole("button", { name: "bank" }).click();
    const { id, opened, tell } = await openedFrame(page);
    expect(opened).toMatchObject({ listens: true, url: expect.stringContaining("/sso/login?") });
    const { origin } = new URL(page.url());
    const handOver = (from: string, message: unknown) =>
      tell("posted", { origin: from, data: JSON.stringify(message) });
    await handOver("https://elsewhere.example.org", { token: "foreign" });
    await handOver("null", { token: "nobody's" });
    await handOver(origin, ["token"]);
    await handOver(origin, { token: "true" });
    await expect(page.locator("output")).toHaveText("true");
    await expect.poll(() => calls(page, "WebFrame.forget")).toHaveLength(1);
    expect(await calls(page, "WebFrame.close")).toEqual([{ id }]);
  });
}

test("a site gets an Android phone's position and camera only when its user allows that", async ({ page }) => {
  await becomePhone(page, {
    answers: {
      "Geolocation.checkPermissions": { location: "prompt", coarseLocation: "prompt" },
      "Geolocation.requestPermissions": { location: "denied", coarseLocation: "granted" },
    },
  });
  await page.goto("/e2e/gallery.html?webPage");
  await page.getByRole("button", { name: "FAQ" }).click();
  const { id, tell } = await openedFrame(page);
  const ask = (question: string, what: string, site: string) => tell("asks", { question, what, site });
  const answers = async () =>
    (await calls(page, "WebFrame.answer")).map(({ question, allowed }) => [question, allowed]);

  await ask("0", "position", "https://maps.example.org/");
  await ask("1", "position", "https://maps.example.org/");
  const dialog = page.getByRole("dialog", { name: "maps.example.org" });
  await expect(dialog).toHaveText(/biết vị trí của bạn/);
  // The web view lies above the app, so it makes room.
  const visible = async () => (await calls(page, "WebFrame.setVisible")).at(-1);
  await expect.poll(visible).toEqual({ id, visible: false });
  await dialog.getByRole("button", { name: "Cho phép", exact: true }).click();
  await expect.poll(answers).toEqual([
    ["0", true],
    ["1", true],
  ]);
  expect(await calls(page, "Geolocation.requestPermissions")).toHaveLength(1);
  await expect.poll(visible).toEqual({ id, visible: true });

  await ask("2", "camera", "https://maps.example.org/");
  await page.getByRole("dialog").getByRole("button", { name: "Không cho phép" }).click();
  await expect.poll(answers).toContainEqual(["2", false]);
  expect(await calls(page, "Camera.requestPermissions")).toEqual([]);
});

test("a page that can't be reached or has crashed says so, and loads once more", async ({ page, context }) => {
  await becomePhone(page);
  await page.goto("/e2e/gallery.html?webPage");
  await page.getByRole("button", { name: "FAQ" }).click();
  const first = await openedFrame(page);
  await first.tell("failed");
  await page.getByRole("alert").filter({ hasText: "gặp sự cố" }).getByRole("button", { name: "Tải lại trang" }).click();
  const second = await openedFrame(page, 2);
  expect(await calls(page, "WebFrame.close")).toEqual([{ id: first.id }]);

  await context.setOffline(true);
  await second.tell("failed");
  await expect(page.getByRole("alert")).toContainText("Không có");
  await context.setOffline(false);
  await (await openedFrame(page, 3)).tell("failed", { hasNoSite: true });
  await expect(page.getByRole("alert").getByRole("button", { name: "Về trang chủ" })).toBeVisible();
});
