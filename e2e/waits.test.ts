import type { Page } from "@playwright/test";
import { commentsOf } from "../backend/data/comments.ts";
import type { World } from "../backend/world.ts";
import { expect, openApp, signIn, test } from "./app.ts";
import { press, tell, top } from "./steps.ts";

/** Lets the server answer nothing of a kind until the returned function is called. */
function hang(world: World, path: string, method: "GET" | "PUT" | "POST" = "GET"): () => void {
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults.push({ path, method, until });
  return answer;
}

const waitNoMore = (page: Page) => page.getByRole("button", { name: "Không chờ nữa" }).click();

test("who stops waiting for a page isn't taken there when it could open at last", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  const answer = hang(world, "user/get-user-admin-chat");
  await press(page, "Nhắn tin cho ban quản trị");
  await waitNoMore(page);
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  const answered = page.waitForResponse(/get-user-admin-chat/);
  answer();
  await (await answered).finished();
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
});

test("what is being saved can't be changed, but left, and then tells what came of it", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  const name = page.getByLabel("Họ và tên");
  const save = async (fullname: string) => {
    await press(page, "Thông tin cá nhân");
    await name.fill(fullname);
    await page.getByRole("button", { name: /^Ngày sinh/ }).click();
    await page.getByRole("dialog").getByRole("button", { name: "OK" }).click();
    const answer = hang(world, "account/profile", "POST");
    await press(page, "Cập nhật");
    await page.goBack(); // not before it takes long
    await waitNoMore(page);
    return answer;
  };

  const answer = await save("Nguyễn Ngọc Lan");
  await name.press("End");
  await page.keyboard.type("h");
  await waitNoMore(page);
  await expect(name).toHaveValue("Nguyễn Ngọc Lan");
  await page.getByRole("button", { name: /^Ngày sinh/ }).click();
  await waitNoMore(page); // whoever chose another day would find it lost
  await page.goBack();
  const question = page.getByRole("dialog", { name: "Rời khỏi trang này?" });
  await expect(question).toContainText("Nội dung vẫn đang được gửi");
  await question.getByRole("button", { name: "Thoát" }).click();
  await expect(page.getByRole("navigation")).toBeVisible();
  answer();
  await expect(page.getByText("Đã lưu thay đổi.")).toBeVisible();
  await expect(top(page).getByText("Nguyễn Ngọc Lan")).toBeVisible();

  world.switches.faults = [];
  const answerAgain = await save("Nguyễn Hồng Lan");
  await page.goBack();
  await expect(question).toBeVisible();
  answerAgain();
  await expect(question).toHaveCount(0); // there is nothing to lose any more
  await expect(top(page).getByText("Nguyễn Hồng Lan")).toBeVisible();
});

test("a reason on its way can't be changed any more, nor which photos are being deleted", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.getByRole("navigation").getByRole("button", { name: "Tổ chức" }).click();
  await press(page, "Chiến dịch có người đồng hành");
  await top(page)
    .getByRole("button", { name: /Tà Tổng/ })
    .click();
  await top(page)
    .getByRole("button", { name: /^Từ chối đồng hành/ })
    .first()
    .click();
  const reason = page.getByRole("dialog").getByRole("textbox");
  const written = "Chiến dịch đã đủ người đồng hành, hẹn bạn ở dịp khác nhé!";
  await reason.fill(written);
  const answer = hang(world, "companion/", "PUT");
  await press(page, "Từ chối");
  await waitNoMore(page);
  await reason.press("End");
  await page.keyboard.type("!");
  await waitNoMore(page);
  await expect(reason).toHaveValue(written);
  answer();
  await expect(reason).toHaveCount(0);

  await page.goto("/donate-target/c1");
  const photos = top(page).locator("section").filter({ hasText: "Hình ảnh và video" });
  await photos.getByRole("button", { name: "Xem tất cả" }).click();
  await press(page, "Sửa");
  const [first, second] = [0, 1].map((at) => top(page).getByRole("button", { name: /^Ảnh/ }).nth(at));
  await first!.click();
  const deleted = hang(world, "donate-target/c1/update-photos", "POST");
  await press(page, "Xóa ảnh đã chọn");
  await waitNoMore(page);
  await second!.click();
  await waitNoMore(page);
  await expect(top(page).getByRole("heading", { name: "1 ảnh đã chọn" })).toBeVisible();
  deleted();
  await expect(page.getByText("Đã xóa 1 ảnh.")).toBeVisible();
});

test("who leaves photos that are on their way is told so, and finds no editor that would post them again", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "ha");
  await press(page, "Tạo mới");
  await press(page, "Đăng ảnh");
  await press(page, "Tiếp tục");
  await top(page).getByRole("textbox").fill("Sáng nay ở bản");
  const answer = hang(world, "post", "POST");
  for (let time = 0; time < 2; time++) {
    await press(page, "Đăng");
    await waitNoMore(page);
  }
  await page.goBack();
  const question = page.getByRole("dialog", { name: "Rời khỏi trang này?" });
  await expect(question).toContainText("Nội dung vẫn đang được gửi");
  await question.getByRole("button", { name: "Thoát" }).click();
  await expect(top(page)).toHaveAttribute("data-route", "/main_menu");
  answer();
  await expect(top(page).getByRole("article").first()).toContainText("Sáng nay ở bản");
  expect(world.content.posts.filter(({ content }) => content === "Sáng nay ở bản")).toHaveLength(1);
});

test("who no longer waits until photos are cut, and writes something else, stays there", async ({ page }) => {
  await openApp(page);
  await signIn(page, "ha");
  let arrive = () => {};
  const arrives = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/pictureWorker/, async (route) => {
    await arrives;
    await route.continue();
  });
  await press(page, "Tạo mới");
  await press(page, "Đăng ảnh");
  await press(page, "Tiếp tục");
  await waitNoMore(page);
  await page.goBack();
  await tell(page, "Rời khỏi trang này?", "Thoát");
  await press(page, "Tạo mới");
  await press(page, "Viết trên ảnh nền");
  const arrived = page.waitForResponse(/pictureWorker/);
  arrive();
  await arrived;
  await top(page).getByRole("textbox").pressSequentially("Sáng nay ở bản", { delay: 50 });
  await expect(top(page)).toHaveAttribute("data-route", "/create_background_post");
});

test("a comment on its way is there once, also when its author closes the thread and comes back", async ({
  page,
  world,
}) => {
  const post = world.content.posts.find(({ owner, deleted }) => owner.username === "quan" && !deleted)!;
  await openApp(page);
  await signIn(page, "lan");
  await page.goto(`/post/${post.id}`);
  const answer = hang(world, "comment", "POST");
  await press(page, "Bình luận");
  await top(page).getByRole("textbox").fill("Cố lên nhé");
  for (let time = 0; time < 2; time++) {
    await press(page, "Gửi");
    await waitNoMore(page);
    await page.goBack();
    await press(page, "Bình luận");
  }
  answer();
  await expect(top(page).getByRole("textbox")).toHaveValue("");
  await expect(top(page).getByRole("article").filter({ hasText: "Cố lên nhé" })).toHaveCount(1);
  expect(commentsOf(post).filter(({ text }) => text === "Cố lên nhé")).toHaveLength(1);
});

const field = (page: Page, label: string) => top(page).getByLabel(label);

async function choosePlace(page: Page, label: string): Promise<void> {
  await field(page, label).click();
  await top(page).getByRole("textbox").fill("tà tổng");
  await top(page)
    .getByRole("button", { name: /^Xã Tà Tổng/ })
    .click();
}

interface Sent {
  readonly path: string;
  readonly button: string;
  /** What its user reads wherever they are. */
  readonly done: string;
  /** The pages on the way home, and whether each asks before it is left. */
  readonly asks: readonly boolean[];
}

/** Fills in what leads its user on to another page once it is done. */
const LEADS_ON: Readonly<Record<string, (page: Page) => Promise<Sent>>> = {
  async "reports somebody in need"(page) {
    await press(page, "Tạo mới");
    await press(page, "Báo hoàn cảnh cần giúp đỡ");
    await press(page, "Chọn ảnh bìa");
    await press(page, "Chọn");
    await field(page, "Tiêu đề").fill("Mái nhà đã mục");
    await field(page, "Lĩnh vực").click();
    await top(page).getByRole("radio", { name: "Xóa nghèo" }).check();
    await press(page, "Chọn");
    await press(page, "Tiếp tục");
    await field(page, "Họ và tên").fill("Bà Lý Thị Mẩy");
    await field(page, "Số điện thoại").fill("0987654321");
    await field(page, "Mô tả hoàn cảnh").fill("Mưa lớn là cả nhà phải sang hàng xóm.");
    await choosePlace(page, "Địa chỉ");
    return { path: "circumstance", button: "Hoàn tất", done: "Đã gửi hoàn cảnh.", asks: [true] };
  },
  async "adds a stop to a journey"(page) {
    await page.goto("/donate-target/c1");
    await press(page, "Thêm chặng đầu tiên");
    await press(page, "Chọn ảnh bìa");
    await press(page, "Chọn");
    await field(page, "Tiêu đề").fill("Đến Tà Tổng");
    await field(page, "Ngày đến").click();
    await press(page, "OK");
    await choosePlace(page, "Điểm đến");
    return { path: "journey", button: "Tạo mới", done: "Đã thêm chặng mới.", asks: [true, false] };
  },
  async "offers to collect for a campaign"(page) {
    await page.goto("/donate-target/c8");
    await press(page, "Đồng hành");
    await top(page).getByRole("textbox").fill("5000000");
    return { path: "companion", button: "Đăng ký đồng hành", done: "Đã đăng ký đồng hành.", asks: [false, false] };
  },
};

for (const [name, begin] of Object.entries(LEADS_ON))
  test(`who ${name} and goes on to a post stays there when that is done`, async ({ page, world }) => {
    for (const stop of world.content.stops) if (stop.campaign?.id === "c1") stop.deleted = true;
    await openApp(page);
    await signIn(page, "nangam");
    const { path, button, done, asks } = await begin(page);
    const answer = hang(world, path, "POST");
    await press(page, button);
    await waitNoMore(page);
    for (const isAsked of asks) {
      await page.goBack();
      if (isAsked) await tell(page, "Rời khỏi trang này?", "Thoát");
    }
    await press(page, "Tạo mới");
    await press(page, "Viết trên ảnh nền");
    await top(page).getByRole("textbox").fill("Sáng nay ở bản");
    answer();
    await expect(page.getByText(done)).toBeVisible();
    await expect(top(page)).toHaveAttribute("data-route", "/create_background_post");
    await expect(top(page).getByRole("textbox")).toHaveValue("Sáng nay ở bản");
  });

test("who no longer waits until a new stop is shared isn't kept in the editor of what is there already", async ({
  page,
  world,
}) => {
  for (const stop of world.content.stops) if (stop.campaign?.id === "c1") stop.deleted = true;
  await openApp(page);
  await signIn(page, "nangam");
  const { button } = await LEADS_ON["adds a stop to a journey"]!(page);
  await press(page, button);
  const answer = hang(world, "journey/", "PUT");
  await press(page, "Chia sẻ");
  await waitNoMore(page);
  await expect(page.locator("main[data-route]").last()).toHaveAttribute("data-route", "/DetailCharityJourney");
  answer();
  await expect(page.getByText("Đã chia sẻ lên bảng tin.")).toBeVisible();
});
