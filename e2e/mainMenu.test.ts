/*
 * Checks what the main menu offers to different accounts and how its tabs behave when the profile,
 * the session or the server changes. Tests open the app and sign in through shared helpers, then
 * act on the page or on `world`, the state behind the server. A change in `world` reaches the page
 * only with a later request, so such tests reload or return to the app.
 */
import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "./app.ts";
import { leaveAndReturn, tell } from "./steps.ts";

/**
 * Without `exact` a name would match any part of a label, in any case.
 */
const tab = (page: Page, name: string) => page.getByRole("navigation").getByRole("button", { name, exact: true });

/**
 * `tabs` and `create` are in the order on screen, and each inner array of `create` is one group.
 * An entry without `create` has no tab for it, so that part of the test is skipped.
 */
const PEOPLE = [
  {
    username: "lan",
    tabs: ["Trang chủ", "Bản đồ", "Thông báo", "Cá nhân"],
    menu: ["Trang cá nhân", "Thông tin cá nhân", "Ủng hộ của tôi"],
    hidden: ["Chiến dịch khẩn cấp"],
  },
  {
    username: "quan",
    tabs: ["Trang chủ", "Bản đồ", "Tạo mới", "Thông báo", "Cá nhân"],
    create: [
      ["Tạo chiến dịch gây quỹ"],
      ["Viết trên ảnh nền", "Đăng ảnh", "Đăng video", "Chia sẻ liên kết", "Tạo sự kiện", "Cột mốc đáng nhớ"],
    ],
    menu: ["Trang cá nhân"],
    hidden: ["Chiến dịch khẩn cấp"],
  },
  {
    username: "nangam",
    tabs: ["Trang chủ", "Bản đồ", "Tạo mới", "Thông báo", "Tổ chức"],
    create: [
      ["Tạo chiến dịch gây quỹ", "Báo hoàn cảnh cần giúp đỡ"],
      ["Viết trên ảnh nền", "Đăng ảnh", "Đăng video", "Chia sẻ liên kết", "Tạo sự kiện", "Cột mốc đáng nhớ"],
    ],
    menu: ["Trang tổ chức", "Thông tin tổ chức", "Ủng hộ của tổ chức"],
    hidden: ["Trang cá nhân", "Chiến dịch khẩn cấp"],
  },
  {
    username: "ha",
    tabs: ["Trang chủ", "Bản đồ", "Tạo mới", "Thông báo", "Cá nhân"],
    create: [["Viết trên ảnh nền", "Đăng ảnh", "Đăng video", "Chia sẻ liên kết"]],
    menu: ["Chiến dịch khẩn cấp"],
    hidden: [],
  },
];

for (const { username, tabs, create, menu, hidden } of PEOPLE) {
  test(`${username} has the tabs, the menu and the things to create that the profile allows`, async ({ page }) => {
    await openApp(page);
    await signIn(page, username);
    const buttons = page.getByRole("navigation").getByRole("button");
    await expect(buttons).toHaveCount(tabs.length);
    // Compared by position, so a wrong order fails too.
    for (const [index, name] of tabs.entries()) await expect(buttons.nth(index)).toHaveAccessibleName(name);

    if (create) {
      await tab(page, "Tạo mới").click();
      const groups = page.getByRole("dialog", { name: "Tạo mới" }).getByRole("list");
      await expect(groups).toHaveCount(create.length);
      for (const [index, rows] of create.entries())
        expect(await groups.nth(index).getByRole("button").allInnerTexts()).toEqual(rows);
      // A click near the top, beside the sheet, closes it. Home is still the current tab, since
      // creating isn't a place to stay.
      await page.mouse.click(195, 20);
      await expect(groups).toHaveCount(0);
      await expect(tab(page, "Trang chủ")).toHaveAttribute("aria-current", "page");
    }

    // The last tab is the user's own, whether it is called "Cá nhân" or "Tổ chức".
    await tab(page, tabs.at(-1)!).click();
    for (const name of menu) await expect(page.getByRole("button", { name, exact: true })).toBeVisible();
    // Comes after the visible names, since a count of 0 would also hold while the menu isn't drawn
    // yet.
    for (const name of hidden) await expect(page.getByRole("button", { name, exact: true })).toHaveCount(0);
  });
}

test("nobody signed in has home alone, without a row of tabs", async ({ page }) => {
  await openApp(page);
  // Waits for the signed-out home first; before it is drawn there would be no navigation either.
  await expect(page.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
  await expect(page.getByRole("navigation")).toHaveCount(0);
});

test("a tab keeps its place, and a tap on the one that is open goes to its top", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await tab(page, "Cá nhân").click();
  // The end of a long page: in view again after a visit to another tab, it proves that the place
  // was kept.
  const last = page.getByRole("button", { name: "Chính sách bảo mật" });
  await last.scrollIntoViewIfNeeded();

  await tab(page, "Thông báo").click();
  await expect(last).not.toBeInViewport();
  await tab(page, "Cá nhân").click();
  await expect(last).toBeInViewport();

  await tab(page, "Cá nhân").click();
  await expect(last).not.toBeInViewport();
  await expect(page.getByRole("heading", { name: "Nguyễn Thị Lan" })).toBeInViewport();
});

test("the open tab covers the others where a phone goes on drawing them", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  // Forces the hidden tabs to be drawn, so that only their order on top of each other can cover
  // them.
  await page.addStyleTag({ content: "* { content-visibility: visible !important }" });
  await tab(page, "Cá nhân").click();
  await tab(page, "Trang chủ").click();
  await expect(tab(page, "Trang chủ")).toHaveAttribute("aria-current", "page");
  const showsAnother = await page.evaluate(() => {
    const others = [...document.querySelectorAll<HTMLElement>("[inert]")];
    // `elementFromPoint` passes over inert elements, so a tab that wrongly lies on top would go
    // unnoticed.
    for (const other of others) other.inert = false; // which keeps them from being found
    return others.some((other) => other.contains(document.elementFromPoint(195, 400)));
  });
  expect(showsAnother).toBe(false);
});

test("a profile that changes brings its tabs and leaves the user where they are", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  world.person("lan")!.verified = true;
  let answerProfile = () => {};
  // The executor runs at once, so `answerProfile` is the real resolver before a request can
  // arrive. Profile requests wait until it is called; later ones go straight through, which the
  // new name below depends on.
  const answered = new Promise<void>((resolve) => (answerProfile = resolve));
  await page.route("**/account/profile", (route) => answered.then(() => route.continue()));
  await page.reload();

  await tab(page, "Thông báo").click();
  // While the answer is held back, the tabs are still those of the unverified profile. The new one
  // appears afterwards, and the open tab stays open.
  await expect(tab(page, "Tạo mới")).toHaveCount(0);
  answerProfile();
  await expect(tab(page, "Tạo mới")).toBeVisible();
  await expect(tab(page, "Thông báo")).toHaveAttribute("aria-current", "page");

  await tab(page, "Cá nhân").click();
  world.person("lan")!.fullname = "Lan Nguyễn"; // on another phone
  await leaveAndReturn(page);
  await expect(page.getByRole("heading", { name: "Lan Nguyễn" })).toBeVisible();
});

test("somebody whose profile didn't arrive is still signed in", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  // Runs before the page's own scripts on the reload, so no stored profile can stand in for the
  // one that fails.
  await page.addInitScript(() => localStorage.removeItem("profile"));
  world.switches.faults.push({ path: "account/profile", status: 500 });
  await page.reload();
  const reload = page.getByRole("button", { name: "Tải lại trang" });
  await expect(reload).toBeVisible();
  // A failed profile must not look like a lost session, so there is a way to reload but no offer
  // to sign in.
  await expect(page.getByRole("button", { name: "Đăng nhập" })).toHaveCount(0);

  // Clears the fault before the tap, so that the same button now leads to the tabs.
  world.switches.faults = [];
  await reload.click();
  await expect(tab(page, "Cá nhân")).toBeVisible();
});

test("a sign-in that the server no longer accepts ends at the signed-out home, which says why", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await tab(page, "Cá nhân").click();
  // The server drops its sessions while the browser keeps its token, so the refusal comes with the
  // requests after the reload.
  world.sessions.forgetAll();
  await page.reload();
  await tell(page, "Bạn cần đăng nhập lại", "Để sau");
  await expect(page.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
  await expect(page.getByRole("navigation")).toHaveCount(0);
});

test("the app asks for notifications after a sign-in only", async ({ page, context, world }) => {
  await openApp(page);
  await signIn(page, "lan", { allowsNotifications: false });
  const prompt = page.getByRole("dialog", { name: "Đừng bỏ lỡ tin quan trọng" });
  await expect(prompt).toBeVisible();
  // Granted before the tap, so the browser has its answer ready and puts no question of its own.
  await context.grantPermissions(["notifications"]);
  await prompt.getByRole("button", { name: "Bật thông báo" }).click();
  // Polled, because the device is registered after the tap. The list must hold exactly one device,
  // and it must be this user's.
  await expect.poll(() => [...world.devices.values()]).toEqual([world.person("lan")!.id]);
  await expect(prompt).toHaveCount(0);
});
