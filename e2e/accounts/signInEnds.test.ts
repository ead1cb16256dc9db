/*
 * Lets the server forget its sessions while somebody is in the middle of something, and checks
 * what the app keeps across the next sign-in. WORK describes forms by data: how to reach and fill
 * them, which button sends them and what the fields must still hold. The first loop expects such
 * work to survive, while the loop over SAVED expects finished work not to be offered again. The
 * tests between them cover links, a cold start, the payment code and a different person signing
 * in. Each of them signs in first, because a session must exist before it can be forgotten.
 */
import type { Page } from "@playwright/test";
import { expect, giveLogin, openApp, openSettings, signIn, signOut, test } from "../app.ts";
import { field, press, tell, top } from "../steps.ts";

/**
 * Typed into the form and expected back from it, so both uses must stay the same string.
 */
const REASON = "Chiến dịch đã đủ người đồng hành, hẹn bạn ở dịp khác nhé!";
/**
 * The name by which the tests find the dialog about the ended sign-in.
 */
const AGAIN = "Bạn cần đăng nhập lại";

/**
 * One piece of unfinished work. The loops open the address as a signed-in person, run begin, and
 * then look for the button named by send.
 */
interface Work {
  /**
   * Whose account it takes; the loops fall back to lan.
   */
  readonly by?: string;
  readonly address: string;
  /**
   * Has to leave the form on top with its send button enabled, since the test clicks without
   * waiting.
   */
  readonly begin: (page: Page) => Promise<void>;
  /**
   * Matched exactly, so it has to include whatever the form writes into the label, such as the
   * amount in "Ủng hộ 70.000 VND".
   */
  readonly send: string;
  /**
   * Values as the fields show them, not as they were entered: 70000 is filled in and "70.000" is
   * expected.
   */
  readonly typed: readonly string[];
  /** One goes on writing there. */
  readonly staysOpen?: boolean;
}

/**
 * The keys become part of the test titles, so they have to read well in that sentence.
 */
const WORK: Record<string, Work> = {
  "a donation": {
    address: "/donate-target/c1",
    async begin(page) {
      await press(page, "Ủng hộ");
      await top(page).getByLabel("Số tiền").fill("70000");
      await top(page).getByLabel("Lời nhắn gửi kèm").fill("Cố lên!");
    },
    send: "Ủng hộ 70.000 VND",
    typed: ["70.000", "Cố lên!"],
  },
  "an offer to collect": {
    address: "/donate-target/c2",
    async begin(page) {
      await press(page, "Đồng hành");
      await top(page).getByRole("textbox").fill("7000000");
    },
    send: "Đăng ký đồng hành",
    typed: ["7.000.000"],
  },
  "a reason to turn somebody away": {
    by: "nangam",
    address: "/home",
    async begin(page) {
      // The tab is found by its position as the last button, so a tab added after it would break
      // this step.
      await page.getByRole("navigation").getByRole("button").last().click();
      await press(page, "Chiến dịch có người đồng hành");
      await top(page)
        .getByRole("button", { name: /Tà Tổng/ })
        .click();
      await top(page).getByRole("button", { name: "Từ chối đồng hành" }).first().click();
      await top(page).getByRole("textbox").fill(REASON);
    },
    send: "Từ chối",
    typed: [REASON],
  },
  "a comment": {
    address: "/post/p1",
    async begin(page) {
      await press(page, "Bình luận");
      await top(page).getByRole("textbox").fill("Cố lên cả nhà nhé!");
    },
    send: "Gửi",
    typed: ["Cố lên cả nhà nhé!"],
    staysOpen: true,
  },
  "a message": {
    address: "/user/quan",
    async begin(page) {
      await press(page, "Nhắn tin cho Trần Minh Quân");
      await top(page).getByRole("textbox").fill("Anh ơi");
    },
    send: "Gửi",
    typed: ["Anh ơi"],
    staysOpen: true,
  },
  "a post of photos": {
    by: "ha",
    address: "/home",
    async begin(page) {
      await press(page, "Tạo mới");
      await press(page, "Đăng ảnh");
      // Waits until the first photo is marked as chosen before going on.
      await top(page)
        .getByRole("button", { name: /^Ảnh 1 trên/, pressed: true })
        .waitFor();
      await press(page, "Tiếp tục");
      await top(page).getByRole("textbox").fill("Sáng nay ở Lũng Cú");
    },
    send: "Đăng",
    typed: ["Sáng nay ở Lũng Cú"],
  },
  "a post on a background": {
    by: "ha",
    address: "/home",
    async begin(page) {
      await press(page, "Tạo mới");
      await press(page, "Viết trên ảnh nền");
      await top(page).getByRole("textbox").fill("Cảm ơn cả nhà");
    },
    send: "Đăng",
    typed: ["Cảm ơn cả nhà"],
  },
  "an edited campaign": {
    by: "nangam",
    address: "/donate-target/c5",
    async begin(page) {
      await top(page).getByRole("button", { name: "Sửa" }).first().click();
      await top(page).getByLabel("Tên chiến dịch").fill("Thư viện trong mây");
    },
    send: "Cập nhật",
    typed: ["Thư viện trong mây"],
  },
  "a changed expense": {
    by: "quan",
    address: "/user/quan",
    async begin(page) {
      await top(page)
        .getByRole("button", { name: /Quà Tết/ })
        .click();
      await top(page)
        .getByRole("button", { name: /Chi tiết/ })
        .first()
        .click();
      await press(page, "Sửa");
      await top(page).getByLabel("Nội dung chi").fill("Gạo nếp và lá dong");
    },
    send: "Lưu",
    typed: ["Gạo nếp và lá dong"],
  },
  "what a report is to say": {
    by: "quan",
    address: "/user/quan",
    async begin(page) {
      await top(page)
        .getByRole("button", { name: /Quà Tết/ })
        .click();
      await press(page, "Sửa: Mô tả");
      await top(page).getByRole("textbox").fill("Gạo, dầu ăn và bánh chưng");
    },
    send: "Lưu",
    typed: ["Gạo, dầu ăn và bánh chưng"],
  },
  "who one is": {
    address: "/home",
    async begin(page) {
      await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
      await press(page, "Thông tin cá nhân");
      await top(page).getByLabel("Họ và tên").fill("Nguyễn Ngọc Lan");
      await top(page)
        .getByRole("button", { name: /^Ngày sinh/ })
        .click();
      // Accepts the date that the picker proposes; only the name is compared later.
      await page.getByRole("dialog").getByRole("button", { name: "OK" }).click();
    },
    send: "Cập nhật",
    typed: ["Nguyễn Ngọc Lan"],
  },
};

for (const [what, { by = "lan", address, begin, send, typed, staysOpen = false }] of Object.entries(WORK)) {
  test(`a sign-in that runs out says so, and ${what} goes on after the next one`, async ({ page, world }) => {
    await openApp(page);
    await signIn(page, by);
    await page.goto(address);
    await begin(page);
    // Read after begin, which may have moved on from the address to another page.
    const route = (await top(page).getAttribute("data-route"))!;
    const button = top(page).getByRole("button", { name: send, exact: true });
    // The click below is a bare DOM click that doesn't wait, and a disabled button would swallow
    // it.
    await expect(button).toBeEnabled();
    // Only the server forgets. The page finds out with its next request.
    world.sessions.forgetAll();
    // Another request may find out first: a click that waits for the button would then come after the next sign-in.
    await button.evaluateAll(([found]) => (found as HTMLElement | undefined)?.click());
    await tell(page, AGAIN, "Đăng nhập");
    await giveLogin(page, by);
    await expect(top(page)).toHaveAttribute("data-route", route);
    // Collects the values of all inputs and text areas on the top page, so the check needs no
    // label for each form.
    const fields = () =>
      top(page)
        .locator("input, textarea")
        .evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value));
    // Polled because the fields may fill after the route is there. Other fields may hold anything,
    // and order doesn't matter.
    await expect.poll(fields).toEqual(expect.arrayContaining([...typed]));
    await press(page, send);
    // A page that stays open must have emptied its field. Otherwise no enabled send button may
    // remain on top, whether the page has gone or its button is disabled.
    if (staysOpen) await expect(field(page)).toHaveValue("");
    else await expect(top(page).getByRole("button", { name: send, exact: true, disabled: false })).toHaveCount(0);
  });
}

test("a link leads to its page although the sign-in has run out, and whoever signs in again is back there", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  world.sessions.forgetAll();
  // A full load, so the app starts with a sign-in that the server no longer knows.
  await page.goto("/donate-target/c1");
  await page.getByRole("dialog", { name: AGAIN }).waitFor();
  const campaign = page.locator('[data-route="/donate_target_detail"]');
  // Visibility doesn't depend on what lies above, so this holds while the dialog is still open.
  await expect(campaign.getByRole("button", { name: "Ủng hộ", exact: true })).toBeVisible();
  await tell(page, AGAIN, "Đăng nhập");
  await giveLogin(page, "lan");
  await expect(campaign).toBeVisible();
});

test("a start after weeks shows its splash first, and then says that one has to sign in again", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  world.sessions.forgetAll();
  // Returns once the navigation is committed. Waiting for the load, the default, could let the
  // splash pass unseen.
  await page.goto("/", { waitUntil: "commit" });
  const splash = page.locator("[data-route='/splash']");
  await expect(splash).toBeVisible();
  await page.getByRole("dialog", { name: AGAIN }).waitFor();
  // A single count without retries: the splash must be gone by the time the dialog shows, not some
  // time later.
  expect(await splash.count()).toBe(0);
});

test("whose sign-in runs out before they have paid comes back to the code, not to the form", async ({
  page,
  world,
}) => {
  // Borrows the steps of the first loop, so a change to that entry changes this test and the next
  // one too.
  const { address, begin, send } = WORK["a donation"]!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto(address);
  await begin(page);
  await press(page, send);
  const code = top(page).getByRole("button", { name: "Lưu mã QR" });
  await code.waitFor();
  // Nothing is clicked here to reveal the lost session. The notification makes the app ask the
  // server, and the code must be on top again after the login.
  const signInAgain = async () => {
    world.sessions.forgetAll();
    world.notify(world.person("lan")!.id, { type: "GENERIC", title: "Tin mới" });
    await tell(page, AGAIN, "Đăng nhập");
    await giveLogin(page, "lan");
    await expect(code).toBeVisible();
  };
  // Run twice on purpose: first with the form still beneath the code, then after a reload.
  await signInAgain();
  await page.reload(); // as a phone ends the app, which leaves no form beneath
  await code.waitFor();
  await signInAgain();
});

test("whoever signs in after that finds nothing of the last one, who still goes on later", async ({ page, world }) => {
  const { address, begin, typed } = WORK["a donation"]!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto(address);
  await begin(page);
  world.sessions.forgetAll();
  // It shows while the app, which counts anew with each message, learns that nobody is signed in any more.
  world.notify(world.person("lan")!.id, { type: "GENERIC", title: "Gửi riêng Lan" });
  await expect(page.getByRole("dialog", { name: AGAIN })).toBeVisible();
  // Long before it would go by itself.
  await expect(page.getByText("Gửi riêng Lan")).toHaveCount(0, { timeout: 3000 });
  await tell(page, AGAIN, "Đăng nhập");
  await giveLogin(page, "quan");
  await openSettings(page);
  // Just the main frame and the settings. A donation form left over from lan would make a third.
  await expect(page.locator("[data-route]")).toHaveCount(2);

  await signOut(page);
  await signIn(page, "lan");
  // No address is opened here: signing in alone has to bring lan's form back, with "70.000" in it.
  await expect(top(page).getByLabel("Số tiền")).toHaveValue(typed[0]!);
  world.sessions.forgetAll();
  world.notify(world.person("lan")!.id, { type: "GENERIC", title: "Tin mới" });
  // A restored form must not keep the app from noticing that the sign-in has ended once more.
  await expect(page.getByRole("dialog", { name: AGAIN })).toBeVisible();
});

/**
 * Work that the server has already accepted. Here told names the dialog that confirms it, next is
 * the route expected afterwards, and own is a text that only the owner gets to see.
 */
const SAVED: Record<string, Work & { readonly told: string; readonly next?: string; readonly own?: string }> = {
  "a first stop, whose journey opens then,": {
    by: "nangam",
    address: "/donate-target/c1",
    async begin(page) {
      await press(page, "Thêm chặng đầu tiên");
      await press(page, "Chọn ảnh bìa");
      await press(page, "Chọn");
      await top(page).getByLabel("Tiêu đề").fill("Đến Tà Tổng");
      await top(page).getByLabel("Ngày đến").click();
      await press(page, "OK");
      await top(page).getByLabel("Điểm đến").click();
      await field(page).fill("Xã Tà Tổng");
      // Ignores case, since the suggestions may write the place differently from what was typed.
      const places = top(page).getByRole("button", { name: /^Xã Tà Tổng/i });
      await places.first().click();
    },
    send: "Tạo mới",
    typed: [],
    told: "Hành trình",
    next: "/DetailCharityJourney",
    own: "Thêm mới",
  },
  "an offer to collect": { ...WORK["an offer to collect"]!, told: "Lời cảm ơn" },
};

for (const [what, { by = "lan", address, begin, send, told, next = "/main_menu", own }] of Object.entries(SAVED)) {
  test(`a sign-in that runs out says so above everything, and ${what} isn't to be sent again`, async ({
    page,
    world,
  }) => {
    // Clears the journey of c1 before the app loads, as a first stop can only be added where there
    // is none. The other case uses c2 and isn't touched.
    for (const stop of world.content.stops) if (stop.campaign.id === "c1") stop.deleted = true;
    await openApp(page);
    await signIn(page, by);
    await page.goto(address);
    await begin(page);
    await press(page, send);
    // Proves that the work was saved before the session is forgotten. Without this wait the
    // sending itself might fail.
    await page.getByRole("dialog", { name: told }).waitFor();
    world.sessions.forgetAll();
    world.notify(world.person(by)!.id, { type: "GENERIC", title: "Tin mới" });
    // Nobody closes the confirmation; it has to give way to the message about the sign-in.
    await expect(page.getByRole("dialog", { name: told })).toHaveCount(0);
    // Looked up anew at each use, so it follows whichever page is last at that moment.
    const shown = page.locator("main[data-route]").last();
    await expect(shown).toHaveAttribute("data-route", next);
    // What only its owner may do is there for nobody else.
    if (own) await expect(shown.getByText(own)).toHaveCount(0);
    await tell(page, AGAIN, "Đăng nhập");
    await giveLogin(page, by);
    // The same route as before the login: the sent form must not come back.
    await expect(shown).toHaveAttribute("data-route", next);
    if (own) await expect(shown.getByText(own)).toBeVisible();
  });
}
