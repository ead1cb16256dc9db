/*
 * Plays comment threads in the browser: writing, answering, liking, editing, deleting, reporting,
 * blocking and keeping drafts. A test acts through the page while sharing the `world` object with
 * the backend, so it can seed comments, change a stored one behind the page's back, send
 * notifications and make requests fail. Small helpers find the thread by its route and a comment
 * by its text. Pages and sheets lie on top of each other, so `thread` finds the comment screen
 * wherever it lies, while `top` takes what is uppermost. Steps that load something wait for its
 * result before going on.
 */
import type { Page } from "@playwright/test";
import { commentsOf } from "../../backend/data/comments.ts";
import { fillComments } from "../../backend/data/fillComments.ts";
import type { World } from "../../backend/world.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";
import { drag } from "../touch.ts";

const SCREEN = '[data-route="/comment_screen"]';
const thread = (page: Page) => page.locator(SCREEN);
/**
 * `hasText` matches part of the text, whatever the case, and an answer lies inside the article of
 * the comment it belongs to. So an article is also found by the words of its answers, and "Lời thứ
 * 5" would find number 50 as well.
 */
const comment = (page: Page, text: string) => thread(page).getByRole("article").filter({ hasText: text });

/** A post of Quân's that others can read. */
const postOf = (world: World) =>
  world.content.posts.find(({ owner, deleted, type }) => owner.username === "quan" && !deleted && type === "MEDIA")!;

/**
 * Goes through the post's own page and returns once the thread is there. `goto` loads the app
 * anew, so what an earlier page held in memory is gone. The name has to be exact, or longer labels
 * containing these words would match too.
 */
async function openThread(page: Page, postId: string): Promise<void> {
  await page.goto(`/post/${postId}`);
  await page.locator('[data-route="/post_detail"]').getByRole("button", { name: "Bình luận", exact: true }).click();
  await thread(page).waitFor();
}

/**
 * Sends whatever the field is set up for at that moment: a new comment, an answer after "Trả lời"
 * or a change after "Sửa bình luận". It doesn't wait for the outcome, so the caller has to check
 * that the text has arrived.
 */
async function say(page: Page, text: string): Promise<void> {
  await thread(page).getByRole("textbox").fill(text);
  await thread(page).getByRole("button", { name: "Gửi" }).click();
}

/** A tap between the words of a comment opens what can be done with it. */
async function choose(page: Page, text: string, entry: string): Promise<void> {
  // `force` skips Playwright's check that the text itself would receive the click, so the tap
  // lands there even if another element takes it.
  await thread(page).getByText(text, { exact: true }).click({ force: true });
  await top(page).getByRole("button", { name: entry }).click();
}

test("one person writes, another answers and likes, and the first changes and deletes what they wrote", async ({
  page,
  world,
  browser,
  baseURL,
}) => {
  const post = postOf(world);
  fillComments(post, 3);
  await openApp(page);
  await signIn(page, "lan");
  await openThread(page, post.id);
  await expect(thread(page).getByRole("heading", { name: "3 bình luận" })).toBeVisible();

  await thread(page).getByRole("button", { name: "Thêm ảnh" }).click();
  await thread(page)
    .getByRole("button", { name: /^Ảnh 3 trên / })
    .click();
  await thread(page).getByRole("button", { name: "Bỏ ảnh 1" }).waitFor();
  // Listening starts before the comment is sent; started afterwards, it could miss the request and
  // wait until the timeout.
  const sent = page.waitForRequest("**/api/frontend/comment");
  await say(page, "Mình gửi ảnh hôm qua nhé");
  expect((await sent).postDataJSON().photoBase64.split(",")[0]).toBe("data:image/jpg;base64");
  // Locators are looked up anew at each use. This one holds as long as the page shows these words,
  // which is why the changed comment further down needs another.
  const mine = comment(page, "Mình gửi ảnh hôm qua nhé");
  await expect(thread(page).getByRole("article").first()).toContainText("Mình gửi ảnh hôm qua nhé");
  await expect(mine.getByRole("button", { name: "Xem ảnh" })).toBeVisible();
  await expect(thread(page).getByRole("heading", { name: "4 bình luận" })).toBeVisible();

  // A context of its own has its own storage, so Quân can be signed in here while Lan stays signed
  // in on `page`.
  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 }, locale: "vi-VN" });
  const other = await context.newPage();
  await openApp(other);
  await signIn(other, "quan");
  await openThread(other, post.id);
  const theirs = comment(other, "Mình gửi ảnh hôm qua nhé");
  await theirs.getByRole("button", { name: "Thích" }).click();
  await theirs.getByRole("button", { name: "Trả lời" }).click();
  // The focus shows that the field is now set up for an answer; what is said next has to end up
  // inside this comment's article.
  await expect(thread(other).getByRole("textbox")).toBeFocused();
  await say(other, "Đẹp quá!");
  await expect(theirs).toContainText("Đẹp quá!");
  await context.close();

  // Pulling the thread down loads it anew, which brings the answer and the like given in the other
  // context.
  await drag(page, [200, 200], [200, 600]);
  await expect(mine).toContainText("Đẹp quá!");
  await expect(mine).toContainText("1 lượt thích");

  // Changes the stored comment while the page still shows the old words. The comment is therefore
  // chosen by "hôm qua", yet the field must offer "hôm kia": editing starts from what the server
  // has now, not from what the page shows. Index 0 is the newest comment.
  commentsOf(post)[0]!.text = "Mình gửi ảnh hôm kia nhé"; // on another phone
  await choose(page, "Mình gửi ảnh hôm qua nhé", "Sửa bình luận");
  await expect(thread(page).getByRole("textbox")).toHaveValue("Mình gửi ảnh hôm kia nhé");
  await expect(thread(page).getByRole("textbox")).toBeFocused();
  await thread(page).getByRole("button", { name: "Bỏ ảnh 1" }).click();
  await say(page, "Ảnh ở bài sau");
  // Editing replaces the text and drops the photo, but the answer beneath must stay.
  await expect(comment(page, "Ảnh ở bài sau")).toContainText("Đẹp quá!");
  await expect(thread(page).getByRole("button", { name: "Xem ảnh" })).toHaveCount(0);

  await choose(page, "Ảnh ở bài sau", "Xóa bình luận");
  // One failure with status 500: the comment has to stay after the error is put off, and deleting
  // it a second time must still be possible.
  world.switches.faults.push({ path: "comment/", status: 500, times: 1 });
  await tell(page, "Xóa bình luận này?", "Xóa");
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await expect(comment(page, "Ảnh ở bài sau")).toBeVisible();
  // Here the deletion takes effect but its answer gets lost. The page must still end up without
  // the comment, and the heading goes from 4 back to the 3 seeded ones.
  world.switches.faults.push({ path: "comment/", method: "DELETE", losesAnswer: true, times: 1 });
  await choose(page, "Ảnh ở bài sau", "Xóa bình luận");
  await tell(page, "Xóa bình luận này?", "Xóa");
  await expect(comment(page, "Ảnh ở bài sau")).toHaveCount(0);
  await expect(thread(page).getByRole("heading", { name: "3 bình luận" })).toBeVisible();
});

test("a card shows the newest comment and the number of the others, as they change in its thread", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  const card = page.getByRole("article").first();
  await card.getByRole("button", { name: "Bình luận", exact: true }).click();
  await say(page, "Câu đầu");
  // Waiting for the first comment before writing the second settles which is the newest, and the
  // card is judged by that order.
  await comment(page, "Câu đầu").waitFor();
  await say(page, "Câu sau");
  await comment(page, "Câu sau").waitFor();
  await page.goBack();
  await expect(card).toContainText("Nguyễn Thị Lan Câu sau");
  await card.getByText("bình luận khác").click({ force: true });
  await choose(page, "Câu sau", "Xóa bình luận");
  await tell(page, "Xóa bình luận này?", "Xóa");
  await expect(comment(page, "Câu sau")).toHaveCount(0);
  await page.goBack();
  // With the newest deleted, the card has to fall back to the one before it, without the page
  // being loaded anew by the test.
  await expect(card).toContainText("Nguyễn Thị Lan Câu đầu");
  expect(world.mistakes).toEqual([]);
});

test("a notification opens the thread around its comment, and another one takes its place", async ({ page, world }) => {
  const post = postOf(world);
  fillComments(post, 100, 12);
  await openApp(page);
  await signIn(page, "quan");
  // `more` is spread last, so it can replace the type as well as add a parent. The ids follow the
  // pattern of the seeded comments: "50-6" is answer 6 to comment 50.
  const told = (commentId: string, more = {}) =>
    world.notify(post.owner.id, {
      type: "ACTIVITY_COMMENT_POST_NOTIFICATION",
      postId: post.id,
      commentId: `${post.id}-comment-${commentId}`,
      ownerFullname: post.owner.fullname,
      title: "Lan",
      body: "đã bình luận",
      ...more,
    });
  // A notification sent before the page listens would not reach it live, so the test waits until
  // exactly one listener is registered for the owner.
  await expect.poll(() => world.listeners.get(post.owner.id)?.size).toBe(1);
  told("50-6", { type: "ACTIVITY_COMMENT_REPLIES_NOTIFICATION", parentCommentId: `${post.id}-comment-50` });
  await page.getByRole("button", { name: "đã bình luận" }).click();

  const rows = thread(page).getByRole("article");
  // Numbers count from the newest, 0. The thread starts at the comment told of, and its answers
  // start at number 6, so answers 0 to 5 are the 6 newer ones that the button offers.
  await expect(rows.first()).toContainText("Lời thứ 50");
  await expect(rows.first()).toContainText("Lời thứ 6");
  await rows.first().getByRole("button", { name: "Xem 6 bình luận mới hơn" }).click();
  await expect(rows.first().getByText("Lời thứ 0", { exact: true })).toBeVisible();

  // What comes above moves nothing that is read.
  const place = async () => Math.round((await comment(page, "Lời thứ 51").boundingBox())!.y);
  // Loading 20 newer comments puts numbers 30 to 49 above number 50. Comment 51 is measured before
  // and after; it may shift by less than 3 pixels, so the scroll position has to make up for the
  // added height. The new rows need only be attached, since they lie above what is in view.
  const before = await place();
  await thread(page).getByRole("button", { name: "Xem 20 bình luận mới hơn" }).click();
  await expect(comment(page, "Lời thứ 49")).toBeAttached();
  expect(Math.abs((await place()) - before)).toBeLessThan(3);

  await expect(thread(page)).toContainText(`Người đăng: ${post.owner.fullname}`);
  await thread(page).getByRole("button", { name: "Xem chi tiết" }).click();
  await page.locator('[data-route="/post_detail"]').waitFor();
  await page.goBack();

  // This notification carries the owner's name too and differs in type and in lacking a parent.
  // The line naming the poster must therefore be gone, and the count of 1 shows that the thread
  // was replaced, not stacked.
  told("20");
  await page.getByRole("button", { name: "đã bình luận" }).click();
  await expect(rows.first()).toContainText("Lời thứ 20");
  await expect(thread(page)).toHaveCount(1);
  await expect(thread(page)).not.toContainText("Người đăng");

  // One that is gone says so; pulling it down brings the others.
  told("x");
  await page.getByRole("button", { name: "đã bình luận" }).click();
  await expect(thread(page)).toContainText("Bình luận này đã bị xóa.");
  await drag(page, [200, 200], [200, 600]);
  await expect(rows.first()).toContainText("Lời thứ 0");
});

test("what is said or deleted on a page above shows in the thread beneath", async ({ page, world }) => {
  const post = postOf(world);
  fillComments(post, 3);
  await openApp(page);
  await signIn(page, "quan");
  await expect.poll(() => world.listeners.get(post.owner.id)?.size).toBe(1);
  world.notify(post.owner.id, {
    type: "ACTIVITY_COMMENT_POST_NOTIFICATION",
    postId: post.id,
    commentId: `${post.id}-comment-1`,
    title: "Lan",
    body: "đã bình luận",
  });
  await page.getByRole("button", { name: "đã bình luận" }).click();
  await press(page, "Xem chi tiết");
  await press(page, "Bình luận");
  // From here on a second comment screen lies above the one opened by the notification. `thread`
  // would match both, and Playwright refuses to act on two matches, hence `top`.
  await top(page).getByRole("textbox").fill("Cảm ơn cả nhà");
  await press(page, "Gửi");
  await expect(top(page).getByRole("article").first()).toContainText("Cảm ơn cả nhà");

  await page.goBack();
  // Going back once closes the upper thread and leaves the post's page; going back again uncovers
  // the first thread, which must have gone from 3 to 4 comments.
  await expect(thread(page)).toHaveCount(1);
  await page.goBack();
  await expect(top(page).getByRole("heading", { name: "4 bình luận" })).toBeVisible();
  await expect(top(page).getByRole("article").first()).toContainText("Cảm ơn cả nhà");

  await press(page, "Xem chi tiết");
  await press(page, "Tùy chọn khác");
  await top(page).getByRole("button", { name: "Xóa bài viết" }).click();
  await tell(page, "Xóa bài viết này?", "Xóa");
  await expect(top(page)).toContainText("Nội dung này đã bị xóa.");
  await expect(top(page).getByRole("textbox")).toHaveCount(0);
});

test("guests only read; who is signed in can report a comment and block its author", async ({ page, world }) => {
  const post = postOf(world);
  const [first] = fillComments(post, 30);
  const author = world.person(first!.authorId)!;
  await openApp(page);
  await openThread(page, post.id);
  // The checks for absence below would pass at once on a thread that is still empty, so a comment
  // has to be there first.
  await comment(page, "Lời thứ 0").waitFor();
  for (const role of ["textbox", "button"] as const)
    await expect(thread(page).getByRole(role, { name: /bình luận|Thích|Trả lời|Tùy chọn/ })).toHaveCount(0);

  await openApp(page);
  await signIn(page, "lan");
  await openThread(page, post.id);
  await choose(page, "Lời thứ 0", "Báo cáo bình luận này");
  await top(page).getByRole("button", { name: "Spam" }).or(top(page).getByRole("button").first()).first().click();
  await top(page).getByRole("button", { name: "Gửi báo cáo" }).click();
  const thanks = page.getByRole("dialog", { name: "Cảm ơn bạn đã báo cáo" });
  await expect(thanks.getByText(author.fullname)).toHaveCount(2);
  // The list must hold exactly this one report; fields not named here are ignored.
  expect(world.reports).toMatchObject([{ thingId: first!.id, reasonCode: "SPAM", reasonMessage: "SPAM" }]);
  await thanks.getByRole("button", { name: "Chặn" }).click();
  await expect(thread(page).getByText("Lời thứ 0", { exact: true })).toHaveCount(0);
  // Blocking hides the author's comment and takes it out of the count too: 30 seeded, 29 left.
  await expect(thread(page).getByRole("heading", { name: "29 bình luận" })).toBeVisible();
});

test("whom the user blocks on their page has left the thread and the notifications beneath", async ({
  page,
  world,
}) => {
  const fund = world.person("nangam")!;
  const post = world.content.posts.find(({ owner, deleted }) => owner === fund && !deleted)!;
  const [first] = fillComments(post, 3);
  const author = world.person(first!.authorId)!;
  // Empties the very array the world keeps, so that the notice added next is the one the list
  // shows. It is sent before signing in and is thus found in the list instead of arriving live.
  world.noticesOf(fund).length = 0;
  const told = { type: "ACTIVITY_COMMENT_POST_NOTIFICATION", postId: post.id, commentId: first!.id };
  world.notify(fund.id, { ...told, userId: author.id, ownerFullname: fund.fullname });
  await openApp(page);
  await signIn(page, "nangam");
  await page.getByRole("navigation").getByRole("button", { name: "Thông báo" }).click();
  const notification = page.getByRole("button", { name: `${author.fullname} đã bình luận` });
  await notification.click();
  await thread(page).getByRole("link", { name: author.fullname }).click();
  await press(page, "Tùy chọn khác");
  await press(page, `Chặn ${author.fullname}`);
  await page.getByRole("dialog").getByRole("button", { name: "Chặn" }).click();
  await expect(top(page)).toContainText("Nội dung này không hiển thị");

  await press(page, "Quay lại");
  await expect(thread(page).getByRole("heading", { name: "2 bình luận" })).toBeVisible();
  await expect(thread(page)).not.toContainText(author.fullname);
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Thông báo" })).toBeVisible();
  // The notice names the blocked author through `userId`, so it must leave the list along with the
  // comment.
  await expect(notification).toHaveCount(0);
});

test("a half-written comment waits while its sheet is closed or an older one is edited, until it is sent", async ({
  page,
  world,
}) => {
  const situation = world.content.situations.find(({ id }) => id === "s-c1-1")!;
  fillComments(situation, 2);
  await openApp(page);
  await signIn(page, "lan");
  await page.goto("/donate-target/c1");
  await top(page).getByRole("button", { name: situation.humanityName }).click();
  const sheet = page.getByRole("dialog", { name: "Bình luận" });
  const field = sheet.getByRole("textbox");
  // The sheet is closed and opened several times, by a tap beside it and by going back; both ways
  // must keep the draft.
  const open = () => press(page, "Xem tất cả và bình luận");

  await open();
  await field.fill("Bình luận cũ");
  await press(page, "Gửi");
  await expect(sheet.getByRole("article").first()).toContainText("Bình luận cũ");
  await field.fill("Mai mình ghé thăm,");
  await page.touchscreen.tap(195, 40); // beside the sheet
  await expect(sheet).toHaveCount(0);
  await open();
  await expect(field).toHaveValue("Mai mình ghé thăm,");
  await page.goBack();
  await expect(sheet).toHaveCount(0);
  await open();
  await expect(field).toHaveValue("Mai mình ghé thăm,");

  await sheet.getByText("Bình luận cũ", { exact: true }).click({ force: true });
  await press(page, "Sửa bình luận");
  await field.fill("Bình luận mới");
  await press(page, "Gửi");
  await expect(sheet.getByRole("article").first()).toContainText("Bình luận mới");
  // Editing borrows the field for another comment. Once the change is sent, the draft from before
  // must return, ready to be sent as a new comment.
  await expect(field).toHaveValue("Mai mình ghé thăm,");
  await press(page, "Gửi");
  await expect(sheet.getByRole("article").first()).toContainText("Mai mình ghé thăm,");
  await page.goBack();
  await open();
  await expect(field).toHaveValue("");

  // It has arrived, but nothing tells so: who sends it once more after closing the sheet doesn't say it twice.
  world.switches.faults = [
    { path: "comment", method: "POST", losesAnswer: true, times: 1 },
    { path: "comment", method: "GET", status: 500, times: 1 },
  ];
  // The comment is stored, but its answer is lost and the next load fails as well, so the page
  // can't find out. The text stays as a draft, and sending it again must be recognised as the same
  // comment: one article, not two.
  await field.fill("Chúc bác mau khỏe");
  await press(page, "Gửi");
  await press(page, "Đóng");
  await page.goBack();
  await open();
  await expect(field).toHaveValue("Chúc bác mau khỏe");
  await press(page, "Gửi");
  await expect(field).toHaveValue("");
  await expect(sheet.getByRole("article").filter({ hasText: "Chúc bác mau khỏe" })).toHaveCount(1);
});
