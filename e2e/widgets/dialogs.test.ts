import { expect, openApp, test } from "../app.ts";

const open = "/e2e/gallery.html?dialogs";

test("a dialog stays until one of its buttons closes it", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "ask" }).click();
  const dialog = page.getByRole("dialog", { name: "Bỏ theo dõi?" });
  await expect(dialog).toContainText("bài viết của Nguyễn Thị Mai và Hội Chữ thập đỏ.");

  await page.keyboard.press("Escape");
  await page.mouse.click(5, 5);
  await page.goBack();
  await expect(dialog).toBeVisible();

  await dialog.getByRole("button", { name: "Bỏ theo dõi" }).click();
  await expect(dialog).toBeHidden();
  await expect(page.getByText("Đã bỏ theo dõi Nguyễn Thị Mai")).toBeVisible();
});

test("a dialog that opens while the app is busy can be used, and stays when the work is done", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "busy" }).click();
  const overlay = page.locator('[data-route="/loading"]');
  await expect(overlay).toBeVisible();

  const dialog = page.getByRole("dialog", { name: "Đang bận" });
  await dialog.getByRole("button", { name: "Xong việc" }).click();
  await expect(overlay).toBeHidden();
  await dialog.getByRole("button", { name: "Đóng" }).click();
  await page.getByRole("button", { name: "busy" }).click({ trial: true });
});

test("failures without a connection show one dialog, which can come again", async ({ page }) => {
  await page.goto(open);
  const dialog = page.getByRole("dialog", { name: "Không có kết nối mạng" });
  for (let time = 0; time < 2; time++) {
    await page.getByRole("button", { name: "no internet twice" }).click();
    await dialog.getByRole("button", { name: "Đóng" }).click();
    await expect(dialog).toBeHidden();
  }
});

test("a message gives way to the next one, but no toast covers a failure", async ({ page }) => {
  await page.goto(open);
  await page.getByRole("button", { name: "success" }).click();
  await page.getByRole("button", { name: "Xem" }).click();
  await expect(page.getByText("Chưa có gì")).toBeVisible();
  await expect(page.getByText("Đã lưu")).toBeHidden();

  await page.getByRole("button", { name: "toasts" }).click();
  const failure = page.getByText("Không mở được liên kết");
  const places = await Promise.all([failure, page.getByText("Đã lưu ảnh")].map((toast) => toast.boundingBox()));
  expect(places[1]!.y).toBeGreaterThan(places[0]!.y + places[0]!.height);
  await expect(page.getByText("Đã sao chép")).toHaveCount(0);

  await page.getByRole("button", { name: "Đóng" }).click({ position: { x: 5, y: 5 } });
  await expect(page.getByText("Chưa có gì")).toBeHidden();
  await expect(failure).toBeHidden();
});

test("a message gives way to what its button opens", async ({ page }) => {
  await page.clock.install();
  await page.goto(open);
  const start = page.getByRole("button", { name: "a way on" });
  await start.waitFor();
  await page.clock.pauseAt(Date.now() + 60_000); // it would else go by itself soon
  await start.click();
  await page.getByRole("button", { name: "Mở danh sách" }).click();
  await expect(page.getByRole("dialog", { name: "Bỏ theo dõi?" })).toBeVisible();
  await page.clock.runFor(1000);
  await expect(page.getByText("Đã lưu bài viết")).toHaveCount(0);
});

test("a countdown runs on while the phone sleeps, and closes only its own dialog", async ({ page }) => {
  await page.clock.install();
  await page.goto(open);
  const start = page.getByRole("button", { name: "countdown", exact: true });
  await start.waitFor();
  await page.clock.pauseAt(Date.now() + 60_000);
  await start.click();
  const countdown = page.getByRole("dialog", { name: "Tạm khóa đăng nhập" });
  await expect(countdown).toContainText("sau 01:15 nữa");
  await page.clock.runFor(1000);
  await expect(countdown).toContainText("sau 01:14 nữa");

  await countdown.getByRole("button", { name: "Trợ giúp" }).click();
  await page.clock.fastForward(75_000);
  await expect(countdown).toBeHidden();
  await expect(page.getByRole("dialog", { name: "Bỏ theo dõi?" })).toBeVisible();
});

test("a first start against a server that refuses everything tells so once, and asks no more than usual", async ({
  page,
  world,
}) => {
  world.switches.faults.push({ path: "", status: 429 });
  const asked: string[] = [];
  page.on("request", (request) => request.url().includes("/api/") && asked.push(request.url()));
  await openApp(page);
  const dialog = page.getByRole("dialog", { name: "Bạn thao tác quá nhanh" });
  await expect(dialog).toBeVisible({ timeout: 15_000 });
  await page.waitForLoadState("networkidle");
  expect(asked.length).toBeGreaterThan(2);
  await dialog.getByRole("button", { name: "Đóng" }).click();
  await expect(dialog).toHaveCount(0);
  await page.getByRole("button", { name: "Tải lại trang" }).click({ trial: true });
  // The home tab may ask once more for what the start asked for; the dialogs themselves ask for nothing.
  for (const address of asked) expect(asked.filter((each) => each === address).length).toBeLessThan(3);
});
