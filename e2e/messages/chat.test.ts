import type { Browser, BrowserContext, Page } from "@playwright/test";
import { sendMessage } from "../../backend/rooms.ts";
import { expect, openApp, openSettings, signIn, signOut, test } from "../app.ts";
import { compose, finishWord } from "../inputMethod.ts";
import { top } from "../steps.ts";
import { hold } from "../touch.ts";

/** Somebody's own phone. */
async function phone(browser: Browser, baseURL: string | undefined): Promise<BrowserContext> {
  const settings = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, locale: "vi-VN" };
  return browser.newContext({ baseURL: baseURL!, ...settings });
}

const say = async (page: Page, text: string) => {
  await page.getByPlaceholder("Nhập tin nhắn").fill(text);
  await page.getByRole("button", { name: "Gửi", exact: true }).click();
};

const messages = (page: Page) => top(page).getByRole("article");

/** Opens somebody's page by its link, and from there the conversation. */
async function writeTo(page: Page, username: string, fullname: string): Promise<void> {
  await page.goto(`/user/${username}`);
  await page.getByRole("button", { name: `Nhắn tin cho ${fullname}` }).click();
  await expect(top(page).getByRole("heading", { name: fullname })).toBeVisible();
}

test("two people talk: with pictures, links and thanks, while one of them loses the network twice", async ({
  page: quan,
  browser,
  baseURL,
  world,
}) => {
  const lans = await phone(browser, baseURL);
  const lan = await lans.newPage();
  await Promise.all([openApp(lan), openApp(quan)]);
  await signIn(lan, "lan");
  await signIn(quan, "quan");
  await expect.poll(() => world.listeners.get("2")?.size).toBe(1);

  // Quân is told, and a tap leads to what Lan has written.
  await writeTo(lan, "quan", "Trần Minh Quân");
  await say(lan, "Anh ơi, xem này: https://example.org/bao/giu-rung");
  await quan.getByRole("button", { name: /^Nguyễn Thị Lan/ }).click();
  await expect(messages(quan).last()).toContainText("Những người giữ rừng không lương");
  await expect.poll(() => world.listeners.get("1")?.size).toBe(1); // her page was loaded anew
  await say(quan, "Hay quá");
  await expect(messages(lan).last()).toContainText("Hay quá");

  // Pictures arrive although their conversation is left at once.
  await lan.getByRole("button", { name: "Gửi ảnh" }).click();
  for (const name of ["Ảnh 1 trên 5.000", "Ảnh 2 trên 5.000"]) await lan.getByRole("button", { name }).click();
  await lan.getByRole("button", { name: "Gửi 2 ảnh" }).click();
  await expect(lan.getByRole("button", { name: "Gửi 2 ảnh" })).toHaveCount(0);
  await lan.goBack();
  await expect(messages(quan).last().getByRole("button", { name: "Xem ảnh" })).toHaveCount(2);
  await lan.getByRole("button", { name: "Nhắn tin cho Trần Minh Quân" }).click();
  await expect(messages(lan).last().getByRole("button", { name: "Xem ảnh" })).toHaveCount(2);

  // Those that don't arrive stay, to be sent again or not at all.
  for (const [lost, told, answer] of [
    ["**/complete-upload", "Chưa gửi được ảnh.", "Hủy"],
    ["**/api/frontend/message", "Chưa gửi được tin nhắn.", "Thử lại"],
  ] as const) {
    await lan.route(lost, (route) => route.fulfill({ status: 500 }));
    await lan.getByRole("button", { name: "Gửi ảnh" }).click();
    await lan.getByRole("button", { name: "Ảnh 3 trên 5.000" }).click();
    await lan.getByRole("button", { name: "Gửi 1 ảnh" }).click();
    await expect(lan.getByText(told)).toBeVisible();
    await lan.unroute(lost);
    await lan.getByRole("button", { name: answer }).click();
    await expect(lan.getByRole("button", { name: answer })).toHaveCount(0);
  }
  await expect(messages(quan).last().getByRole("button", { name: "Xem ảnh" })).toHaveCount(1);

  for (const round of ["lần một", "lần hai"]) {
    await lans.setOffline(true);
    await say(quan, `Còn đó không, ${round}`);
    await say(lan, `Đây, ${round}`);
    await expect(lan.getByText("Chưa gửi được tin nhắn. Bạn thử lại nhé.").first()).toBeVisible();
    await expect(lan.getByPlaceholder("Nhập tin nhắn")).toHaveValue(`Đây, ${round}`);
    await lans.setOffline(false);
    await expect(messages(lan).last()).toContainText(`Còn đó không, ${round}`);
    await lan.getByRole("button", { name: "Gửi", exact: true }).click();
    await expect(messages(quan).last()).toContainText(`Đây, ${round}`);
    // Who reads it there needs no notification.
    expect(await quan.getByRole("button", { name: /^Nguyễn Thị Lan.*Đây/ }).count()).toBe(0);
  }
  for (const page of [lan, quan])
    await expect(messages(page).filter({ hasText: "Còn đó không, lần một" })).toHaveCount(1);

  // A donation puts a card between what they write.
  const [from, to] = [world.person("quan")!, world.person("lan")!];
  sendMessage(world, { from, to, content: "Nguyễn Thị Lan đã ủng hộ 350.000 đồng cho Góc đọc", isSystem: true });
  await expect(messages(lan).last()).toContainText("350.000 đồng");

  // Who was helped can thank with one tap, once for each card.
  await quan.getByPlaceholder("Nhập tin nhắn").click();
  await quan.getByRole("button", { name: /^"Cảm ơn bạn rất nhiều/ }).click();
  await expect(messages(lan).last()).toContainText("Cảm ơn bạn rất nhiều!");
  await expect(quan.getByRole("button", { name: /^"Cảm ơn bạn/ })).toHaveCount(0);
  await lans.close();
});

test("what is on its way on a slow network stands where it will stay, once", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  await writeTo(page, "quan", "Trần Minh Quân");
  const answers: (() => void)[] = [];
  const slow = (path: string) =>
    ({ path, method: "POST", times: 1, until: new Promise<void>((go) => answers.push(go)) }) as const;
  world.switches.faults = [slow("media/session/init-upload"), slow("message")];
  await page.getByRole("button", { name: "Gửi ảnh" }).click();
  await page.getByRole("button", { name: "Ảnh 3 trên 5.000" }).click();
  await page.getByRole("button", { name: "Gửi 1 ảnh" }).click();
  await expect(top(page).getByRole("status", { name: "Đang tải" })).toBeInViewport();
  for (const text of ["Anh xem ảnh nhé", "Nhà bà Sử đấy"]) await say(page, text);
  const texts = top(page).getByText(/^(Anh xem ảnh nhé|Nhà bà Sử đấy)$/);
  const places = () => texts.evaluateAll((all) => all.map((each) => Math.round(each.getBoundingClientRect().top)));
  await expect(top(page).getByText("Đang gửi…")).toHaveCount(2);
  await expect(texts).toHaveText(["Anh xem ảnh nhé", "Nhà bà Sử đấy"]);
  const before = await places();

  answers[1]!();
  await expect(messages(page).last()).toContainText("Nhà bà Sử đấy");
  await expect(top(page).getByText("Đang gửi…")).toHaveCount(0);
  expect(await places()).toEqual(before);
  answers[0]!();
  await expect(messages(page).last().getByRole("button", { name: "Xem ảnh" })).toBeInViewport();
  expect(await places()).toEqual(before);
});

test("what hasn't left the phone when the app closes is found in the field by its writer alone", async ({
  page,
  world,
}) => {
  const field = page.getByPlaceholder("Nhập tin nhắn");
  await openApp(page);
  await signIn(page, "lan");
  await writeTo(page, "quan", "Trần Minh Quân");
  world.switches.faults = [{ path: "message", method: "POST", until: new Promise(() => {}) }];
  await say(page, "Em tới nơi rồi");
  await expect(field).toHaveValue("");
  await field.fill("Anh đâu?");
  await writeTo(page, "quan", "Trần Minh Quân"); // the app starts anew
  await expect(field).toHaveValue("Em tới nơi rồi\nAnh đâu?");

  // The server may have got it all the same.
  const [from, to] = [world.person("lan")!, world.person("quan")!];
  sendMessage(world, { from, to, content: "Em tới nơi rồi" });
  await writeTo(page, "quan", "Trần Minh Quân");
  await expect(messages(page).last()).toContainText("Em tới nơi rồi");
  await expect(field).toHaveValue("Anh đâu?");

  await page.goto("/home");
  await openSettings(page);
  await signOut(page);
  await signIn(page, "ha");
  await writeTo(page, "quan", "Trần Minh Quân");
  await expect(field).toHaveValue("");
});

test("a phone's keyboard may still compose the last word when its message is sent, or one comes back", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await writeTo(page, "quan", "Trần Minh Quân");
  const field = page.getByPlaceholder("Nhập tin nhắn");
  const send = page.getByRole("button", { name: "Gửi", exact: true });
  await field.focus();
  await compose(page, ["Ch", "Chào"]);
  await send.click();
  await expect(messages(page).last()).toContainText("Chào");
  await expect(field).toHaveValue("");

  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "message", method: "POST", status: 500, until, times: 1 }];
  await finishWord(page, "Anh đâu?");
  await send.click();
  await expect(field).toHaveValue("");
  await compose(page, ["Em", "Em đây"]);
  answer();
  await expect(page.getByText("Chưa gửi được tin nhắn")).toBeVisible();
  await compose(page, ["Em đây n"]);
  await expect(field).toHaveValue("Em đây n"); // the other one comes when the word is finished
  await finishWord(page, "Em đây nhé");
  await expect(field).toHaveValue("Anh đâu?\nEm đây nhé");
});

test("a conversation opens at a message from long ago, and leads back to the newest", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  await expect.poll(() => world.listeners.get("1")?.size).toBe(1);
  const room = world.rooms.find((each) => each.messages.length === 5000)!;
  const found = room.messages[2500]!;
  Object.assign(found, { content: "Tin cần tìm", medias: [] });
  Object.assign(room.messages.at(-1)!, { content: "Tin mới nhất", medias: [] });
  const type = "ACTIVITY_FOR_NOTIFICATION_MESSAGE";
  const userId = room.members[1].id;
  world.push("1", { type, roomId: room.id, messageId: found.id, userId, tapped: "true" });
  await expect(messages(page).filter({ hasText: "Tin cần tìm" })).toBeInViewport();
  await top(page).getByRole("button", { name: "Tin nhắn mới nhất" }).click();
  await expect(messages(page).filter({ hasText: "Tin mới nhất" })).toBeInViewport();
  await expect(top(page).getByRole("button", { name: "Tin nhắn mới nhất" })).toHaveCount(0);

  // A conversation that is opened over another one takes its place.
  world.push("1", { type, roomId: "room-1-2", messageId: "room-1-2-1", userId: "2", tapped: "true" });
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("a first message opens a conversation; one can copy and delete, and keep a thank-you card", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);

  // A lost connection is no empty conversation.
  await page.goto("/user/ha");
  world.switches.faults = [{ path: "message/get-room", status: 500, times: 1 }];
  await page.getByRole("button", { name: "Nhắn tin cho Phạm Thu Hà" }).click();
  await top(page).getByRole("button", { name: "Tải lại" }).click();
  await expect(top(page).getByText("Hai bạn chưa có tin nhắn nào.")).toBeVisible();
  await say(page, "  Chào chị Hà ");
  await expect(messages(page)).toHaveCount(1);

  /** Holds a message, and chooses what to do with it. */
  const choose = async (text: string, name: string) => {
    const box = (await messages(page).getByText(text).boundingBox())!;
    const action = page.getByRole("button", { name });
    await hold(page, [box.x + box.width / 2, box.y + box.height / 2], async () => {
      await page.mouse.move(box.x + 1, box.y + 1); // a tablet can have one as well, which is nothing to the finger
      await action.waitFor();
    });
    await action.click();
  };
  await choose("Chào chị Hà", "Sao chép");
  await expect(page.getByText("Đã sao chép tin nhắn.")).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe("Chào chị Hà");
  // The answer gets lost. Asked again, the server refuses, as it has deleted it already.
  world.switches.faults = [{ path: "message/", method: "PUT", losesAnswer: true, times: 1 }];
  await choose("Chào chị Hà", "Xóa tin nhắn");
  await page.getByRole("dialog").getByRole("button", { name: "Xóa" }).click();
  await expect(messages(page)).toHaveCount(0);

  await writeTo(page, "quan", "Trần Minh Quân");
  const download = page.waitForEvent("download");
  await choose("200.000 đồng", "Lưu ảnh");
  expect((await download).suggestedFilename()).toBe("quenara_message_thanks_for_your_donation.png");
  await expect(page.getByText("Đã lưu ảnh vào thư viện.")).toBeVisible();
});

test("a picture in a message can't be pulled off the page", async ({ page }) => {
  await openApp(page);
  await signIn(page, "lan");
  await writeTo(page, "quan", "Trần Minh Quân");
  await page.evaluate(() => addEventListener("dragstart", () => document.documentElement.classList.add("pulled")));
  await messages(page).locator("img").last().hover();
  await page.mouse.down();
  await page.mouse.move(200, 300, { steps: 5 });
  await page.mouse.up();
  await expect(page.locator(".pulled")).toHaveCount(0);
});
