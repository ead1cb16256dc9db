import type { Locator, Page } from "@playwright/test";
import { companionsOf } from "../backend/data/companions.ts";
import { answersTo } from "../backend/data/events.ts";
import { giftsOf } from "../backend/data/gifts.ts";
import { openRoom, write } from "../backend/data/rooms.ts";
import type { World } from "../backend/world.ts";
import { expect, openApp, signIn, test } from "./app.ts";
import { scrollTo } from "./scroll.ts";
import { press, top } from "./steps.ts";
import { drag, tapTwice } from "./touch.ts";

interface Tapped {
  readonly control: Locator;
  /** What shows as soon as the first tap has done its work. */
  readonly done: () => Promise<void>;
  /** That nothing more has been done. */
  readonly check: () => Promise<void>;
}

const named = (page: Page, name: string | RegExp) => top(page).getByRole("button", { name, exact: true });

async function openPhotos(page: Page): Promise<void> {
  await press(page, "Tạo mới");
  await press(page, "Đăng ảnh");
  await press(page, "Chọn nhiều ảnh");
  for (const number of [3, 2, 1]) await named(page, new RegExp(`^Ảnh ${number} trên`)).click();
}

/** Nothing was published, and its author still writes. */
const stillWrites = (page: Page, { content }: World) => {
  const before = content.posts.length;
  return async () => {
    await expect(named(page, "Đăng")).toBeVisible();
    expect(content.posts).toHaveLength(before);
  };
};

interface Case {
  readonly name: string;
  readonly who?: string;
  /** Whether the first tap needs an answer of the server. */
  readonly asks?: true;
  /** Goes to where it is tapped. */
  readonly open: (page: Page, world: World) => Promise<Tapped>;
}

/** What people have tapped twice or three times, and what else that did. */
const CASES: readonly Case[] = [
  {
    name: "the feed shows again where it was read",
    who: "lan",
    open: async (page, { content }) => {
      const far = content.posts.filter(({ content: text, deleted }) => text && !deleted)[10]!;
      const post = top(page)
        .getByRole("article")
        .filter({ hasText: far.content!.slice(0, 30) })
        .first();
      await scrollTo(page, post);
      const place = await post.boundingBox();
      const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
      await tab("Thông báo").click();
      return {
        control: tab("Trang chủ"),
        done: () => post.waitFor(),
        check: async () => expect(await post.boundingBox()).toEqual(place),
      };
    },
  },
  {
    name: "one companion is accepted, not the next one",
    who: "nangam",
    asks: true,
    open: async (page, world) => {
      const campaign = world.content.campaigns.find(({ id }) => id === "c2")!;
      const waiting = companionsOf(campaign).filter(({ decided }) => decided === 1);
      await page.getByRole("navigation").getByRole("button").last().click();
      await press(page, "Chiến dịch có người đồng hành");
      await named(page, /Tà Tổng/).click();
      return {
        control: named(page, /^Xác nhận: /).first(),
        done: () => top(page).getByText(world.person(waiting[0]!.personId)!.fullname).waitFor({ state: "hidden" }),
        check: () => expect(top(page).getByRole("tab")).toHaveText(["Chờ duyệt(199)", "Đang đồng hành(2)"]),
      };
    },
  },
  {
    name: "chosen photos are not published",
    who: "quan",
    open: async (page, world) => {
      await openPhotos(page);
      return {
        control: named(page, "Tiếp tục"),
        done: () => named(page, "Đăng").waitFor(),
        check: stillWrites(page, world),
      };
    },
  },
  {
    name: "photos with captions are not published",
    who: "quan",
    open: async (page, world) => {
      await openPhotos(page);
      await press(page, "Tiếp tục");
      await press(page, "Viết chú thích cho ảnh");
      return {
        control: named(page, "Xong"),
        done: () => named(page, "Đăng").waitFor(),
        check: stillWrites(page, world),
      };
    },
  },
  {
    name: "a post with a campaign is not published",
    who: "quan",
    open: async (page, world) => {
      await openPhotos(page);
      await press(page, "Tiếp tục");
      await press(page, "Gắn chiến dịch");
      await top(page).getByRole("button", { name: /VND|%/ }).first().click();
      return {
        control: named(page, "Xong"),
        done: () => named(page, "Đăng").waitFor(),
        check: stillWrites(page, world),
      };
    },
  },
  {
    name: "one photo is left out",
    who: "quan",
    open: async (page) => {
      await openPhotos(page);
      await press(page, "Tiếp tục");
      await press(page, "Viết chú thích cho ảnh");
      const photos = top(page).getByRole("listitem");
      return {
        control: named(page, "Bỏ ảnh 1"),
        done: () => top(page).getByRole("img", { name: "Ảnh 1 trên 2" }).waitFor(),
        check: () => expect(photos).toHaveCount(2),
      };
    },
  },
  {
    name: "one household is left out",
    who: "nangam",
    open: async (page, { content }) => {
      giftsOf(content.campaigns[0]!).length = 0; // else nothing of it can be changed
      await page.goto("/donate-target/c1");
      const helped = top(page)
        .locator("section")
        .filter({ has: page.getByRole("heading", { name: /^Hoàn cảnh/ }) });
      await helped.getByRole("button", { name: "Sửa" }).click();
      await named(page, "Xem tất cả").first().click();
      const removed = named(page, /^Bỏ chọn /);
      return {
        control: removed.first(),
        done: () => top(page).getByText("(5)").waitFor(),
        check: () => expect(removed).toHaveCount(5),
      };
    },
  },
  {
    name: "one filter is left out",
    who: "lan",
    open: async (page) => {
      await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
      await press(page, "Khám phá sự kiện");
      await press(page, "Sự kiện đã hưởng ứng");
      await press(page, "Lọc sự kiện");
      for (const filter of ["Đang theo dõi", "Đang diễn ra", "Sắp diễn ra"]) await top(page).getByLabel(filter).check();
      await press(page, "Quay lại");
      const filters = top(page).getByRole("listitem");
      return {
        control: named(page, /^Bỏ lọc/).first(),
        done: () => filters.nth(1).waitFor(),
        check: () => expect(filters).toHaveCount(2),
      };
    },
  },
  {
    name: "a search is ended, and its page stays",
    who: "lan",
    open: async (page) => {
      await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
      await press(page, "Khám phá sự kiện");
      const events = await top(page).getAttribute("data-route");
      await press(page, "Tìm kiếm");
      return {
        control: named(page, "Quay lại"),
        done: () => named(page, "Tìm kiếm").waitFor(),
        check: () => expect(top(page)).toHaveAttribute("data-route", events!),
      };
    },
  },
  {
    name: "an event is followed, and nothing asked",
    who: "lan",
    open: async (page, { content }) => {
      const event = content.events.find(({ name }) => name === "Quầy sách 0 đồng")!;
      await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
      await press(page, "Khám phá sự kiện");
      const card = top(page).getByRole("article").filter({ hasText: event.name });
      return {
        control: card.getByRole("button", { name: "Theo dõi", exact: true }),
        done: () => card.getByRole("button", { name: "Đang theo dõi" }).waitFor(),
        check: async () => {
          await expect(page.getByRole("dialog")).toHaveCount(0);
          await expect.poll(() => answersTo(event).get("1")).toBe("FOLLOW");
        },
      };
    },
  },
  {
    name: "a deleted conversation opens no other one",
    who: "lan",
    asks: true,
    open: async (page, world) => {
      const [lan, ...others] = world.people;
      for (const other of others.slice(5, 25)) {
        const room = openRoom(lan!, other, 0);
        write(room, { sender: other, created: 0, content: "Chào bạn" });
        world.rooms.push(room);
      }
      await page.getByRole("button", { name: "Tin nhắn", exact: true }).click();
      const row = top(page)
        .getByRole("button")
        .filter({ has: page.getByRole("time") })
        .first();
      const { x, y, width, height } = (await row.boundingBox())!;
      await drag(page, [x + width - 40, y + height / 2], [x + 60, y + height / 2]);
      await named(page, /^Xóa cuộc trò chuyện/)
        .first()
        .click();
      return {
        control: named(page, "Xóa"),
        done: () => page.locator("[data-route='/ListMessageScreen']:not([inert])").waitFor(),
        check: () => expect(top(page)).toHaveAttribute("data-route", "/ListMessageScreen"),
      };
    },
  },
  {
    name: "who edits a report of somebody in need isn't asked whether to delete it",
    who: "nangam",
    open: async (page, { content }) => {
      await page.getByRole("navigation").getByRole("button", { name: "Tổ chức" }).click();
      await press(page, "Hoàn cảnh cần giúp đỡ");
      await named(page, new RegExp(content.situations.find(({ id }) => id === "s-1")!.humanityName))
        .first()
        .click();
      return {
        control: named(page, "Sửa"),
        done: () => named(page, "Xóa").waitFor(),
        check: () => expect(page.getByRole("dialog")).toHaveCount(0),
      };
    },
  },
  {
    name: "a statement is narrowed, and no line of it opened",
    open: async (page) => {
      await page.goto("/account-statement?bankAccountId=account-2&username=quan");
      await press(page, "Bộ lọc");
      return {
        control: named(page, "Áp dụng"),
        done: () => top(page).getByText("giao dịch").first().waitFor(),
        check: () => expect(top(page)).toHaveAttribute("data-route", "/account_statement_result_screen"),
      };
    },
  },
  {
    name: "a photo opens as large as it fits",
    open: async (page, { content }) => {
      const { id } = content.posts.find(({ type, medias }) => type === "MEDIA" && medias[0]?.type === "PHOTO")!;
      await page.goto(`/post/${id}`);
      const photo = page
        .getByRole("img", { name: /^Ảnh 1 trên/ })
        .locator("img")
        .last();
      return {
        control: named(page, /^Xem ảnh/).first(),
        done: () => photo.waitFor(),
        check: async () => expect((await photo.boundingBox())!.width).toBeLessThanOrEqual(390),
      };
    },
  },
  {
    name: "a province is chosen, and no district",
    asks: true,
    open: async (page) => {
      await page.goto("/e2e/gallery.html?pickers");
      await press(page, "Địa chỉ");
      const chosen = top(page).locator("[aria-current]");
      return {
        control: named(page, "Lai Châu"),
        done: () =>
          named(page, /^Huyện/)
            .first()
            .waitFor(),
        check: () => expect(chosen).toHaveText(["Lai Châu"]),
      };
    },
  },
  {
    name: "who has chosen a day still chooses the time",
    open: async (page) => {
      await page.goto("/e2e/gallery.html?choices");
      await page.getByLabel("Thời gian bắt đầu").click();
      return {
        control: named(page, "Tiếp tục"),
        done: () => named(page, "OK").waitFor(),
        check: () => expect(named(page, "OK")).toBeVisible(),
      };
    },
  },
];

/** So many milliseconds lie between the taps of an impatient finger. */
const PAUSE = 250;

/** The page's time stands still but for what is said here, however busy the machine is. */
async function tapOnAndOn(page: Page, { control, done }: Tapped, answer: () => Promise<void>): Promise<void> {
  const { x, y, width, height } = (await control.boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.clock.pauseAt(Date.now() + 1000);
  await tap();
  await answer();
  const isDone = done().then(() => true);
  // So slowly that hardly any time has passed on the page when the test notices that it is done.
  const passABit = () => Promise.all([page.clock.runFor(4), new Promise((resolve) => setTimeout(resolve, 20))]);
  while ((await Promise.race([isDone, passABit()])) !== true);
  for (let taps = 1; taps < 3; taps++) {
    await page.clock.runFor(PAUSE);
    await tap();
  }
  await page.clock.resume();
}

for (const { name, who, asks, open } of CASES) {
  for (const late of asks ? [300, 600] : [0]) {
    test(`whoever taps on and on: ${name}${late ? `, after an answer that took ${late} ms` : ""}`, async ({
      page,
      world,
    }) => {
      await page.clock.install();
      await openApp(page);
      if (who) await signIn(page, who);
      const tapped = await open(page, world);
      await tapped.control.scrollIntoViewIfNeeded();
      let send = () => {};
      if (asks) world.switches.faults = [{ path: "", until: new Promise<void>((resolve) => (send = resolve)) }];
      await tapOnAndOn(page, tapped, async () => {
        if (late) await page.clock.runFor(late);
        send();
      });
      await tapped.check();
    });
  }
}

test("quick taps that are meant all count", async ({ page }) => {
  await page.clock.install();
  await page.goto("/e2e/gallery.html?choices");
  const isOn = page.getByRole("switch", { name: /Nhận thông báo/ });
  await page.clock.pauseAt(Date.now() + 1000);
  for (const checked of [true, false]) {
    await isOn.tap();
    await expect(isOn).toBeChecked({ checked });
  }
  await page.clock.resume();

  await page.getByLabel("Ngày kết thúc").click();
  for (let months = 0; months < 5; months++) await named(page, "Tháng sau").tap();
  await expect(named(page, /^tháng 7 năm 2024/)).toBeVisible();

  await page.goto("/e2e/gallery.html?choices");
  await page.getByLabel("Thời gian bắt đầu").click();
  await press(page, "Tiếp tục");
  const hours = top(page).getByRole("group", { name: "giờ" });
  const next = (await hours.getByRole("button", { name: "09" }).boundingBox())!;
  for (const hour of ["09", "10", "11"]) {
    await page.touchscreen.tap(next.x + next.width / 2, next.y + next.height / 2);
    await expect(hours.locator("[aria-pressed=true]")).toHaveText(hour);
  }

  await page.goto("/e2e/gallery.html?likeButtons");
  for (let claps = 0; claps < 3; claps++) await named(page, "Vỗ tay").tap();
  await expect(page.locator("output")).toHaveText("1 2 3");

  await page.goto("/e2e/gallery.html?videoPreview");
  await press(page, "posted");
  const isPaused = () => page.locator("video").evaluate(({ paused, ended }: HTMLVideoElement) => paused && !ended);
  await expect.poll(isPaused).toBe(false);
  await page.clock.pauseAt(Date.now() + 1000);
  await page.touchscreen.tap(195, 422); // which shows the button
  await named(page, "Tạm dừng").tap();
  await expect.poll(isPaused).toBe(true);
  await page.clock.resume();

  await page.goto("/e2e/gallery.html?maps");
  const map = page.getByLabel("Việt Nam");
  await map.scrollIntoViewIfNeeded();
  await expect(map.locator("img").first()).toBeVisible();
  const { x, y } = (await map.boundingBox())!;
  await tapTwice(page, [x + 100, y + 100]);
  await expect(page.getByRole("list", { name: "rests" })).toContainText(/ 6\.7$/);

  // A heart bursts first.
  await page.goto("/e2e/gallery.html?likeButtons");
  const heart = named(page, "Thích");
  await page.clock.pauseAt(Date.now() + 1000);
  for (const isLiked of [true, true, false]) {
    await heart.tap();
    await expect(heart).toHaveAttribute("aria-pressed", `${isLiked}`);
    await page.clock.runFor(600);
  }
});

test("two taps that a busy phone hears of at once open one page", async ({ page }) => {
  await page.emulateMedia({ reducedMotion: "no-preference" }); // the new page doesn't lie over the old one at once
  await openApp(page, "/donate-target/c1");
  const { x, y, width, height } = (await named(page, "Ủng hộ").boundingBox())!;
  const session = await page.context().newCDPSession(page);
  const spot = { x: x + width / 2, y: y + height / 2 };
  const start = Date.now() / 1000;
  const tap = (seconds: number) => [
    session.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [spot], timestamp: start + seconds }),
    session.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [], timestamp: start + seconds + 0.05 }),
  ];
  const isBusy = page.waitForEvent("console", (message) => message.text() === "busy");
  const rests = page.evaluate(() => {
    console.log("busy");
    for (const end = performance.now() + 1000; performance.now() < end;);
  });
  await isBusy;
  await Promise.all([rests, ...tap(0), ...tap(0.15)]);
  await expect(top(page)).toHaveAttribute("data-route", "/donate_companion_screen");
  await expect(page.locator("[data-route='/donate_companion_screen']")).toHaveCount(1);
});

test("Enter pressed twice on a busy phone opens one page", async ({ page }) => {
  await openApp(page, "/donate-target/c1");
  await named(page, "Ủng hộ").focus();
  const isBusy = page.waitForEvent("console", (message) => message.text() === "busy");
  const rests = page.evaluate(() => {
    console.log("busy");
    for (const end = performance.now() + 500; performance.now() < end;);
  });
  await isBusy;
  await Promise.all([rests, page.keyboard.press("Enter"), page.keyboard.press("Enter")]);
  await expect(top(page)).toHaveAttribute("data-route", "/donate_companion_screen");
  await expect(page.locator("[data-route='/donate_companion_screen']")).toHaveCount(1);
});

test("who has gone back by the browser's own button can open the same again at once", async ({ page }) => {
  await page.clock.install();
  await openApp(page);
  await signIn(page, "lan");
  const messages = named(page, "Tin nhắn");
  await page.clock.pauseAt(Date.now() + 1000);
  for (let round = 0; round < 2; round++) {
    await messages.tap();
    await expect(top(page)).toHaveAttribute("data-route", "/ListMessageScreen");
    await page.goBack();
    await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
  }
});

test("what a tap has begun isn't begun again by the one that meets its end", async ({ page }) => {
  await page.clock.install();
  await page.goto("/e2e/gallery.html?form");
  await press(page, "Mở");
  await top(page).getByLabel("Email").fill("lan@example.vn"); // which is refused
  await top(page).getByLabel("Mật khẩu", { exact: true }).fill("matkhau123");
  const { x, y, width, height } = (await named(page, "Tiếp tục").boundingBox())!;
  // There the button is also while the refusal above it moves it down.
  const tap = () => page.touchscreen.tap(x + width / 2, y + height * 0.75);
  await page.clock.pauseAt(Date.now() + 1000);
  await tap();
  await page.clock.runFor(300);
  await tap();
  await page.clock.runFor(650); // who tries again has seen what came of it
  const output = page.locator("output");
  await expect(output).toHaveText("Đã gửi 1 lần");
  await tap();
  await expect(output).toHaveText("Đã gửi 2 lần");
  await page.clock.runFor(1000); // it is refused again

  await top(page).getByLabel("Email").fill("lau@example.vn");
  await page.clock.runFor(1000);
  for (const times of [3, 4]) {
    await tap();
    await expect(output).toHaveText(`Đã gửi ${times} lần`);
    await page.clock.runFor(6000); // the answer has come meanwhile, and its reader looked at it
  }
});
