import { giftsOf } from "../backend/data/gifts.ts";
import { roomOf, sendMessage } from "../backend/rooms.ts";
import { expect, test, type WebKitPage } from "./webkit.ts";

test.slow(); // starting this browser takes a while

/** From the home page. */
async function signIn(webkit: WebKitPage, username: string): Promise<void> {
  await webkit.press("Đăng nhập");
  await webkit.press("Đăng nhập hoặc đăng ký");
  await webkit.fill("Email", `${username}@example.com`);
  await webkit.fill("Mật khẩu", "matkhau123");
  await webkit.press("Đăng nhập");
  await webkit.press("Để sau"); // notifications
}

test("the iPhone's engine starts the app, signs in, shows a campaign and its photos, and goes back", async ({
  server,
  world,
  webkit,
}) => {
  await webkit.goto(server.url);
  await webkit.press("Bỏ qua");
  await webkit.press("Khám phá ngay");
  await signIn(webkit, "lan");

  const { name, medias } = world.content.campaigns.find(({ id }) => id === "c14")!;
  await webkit.goto(`${server.url}/donate-target/c14`);
  await webkit.see(name);
  await webkit.press(`Ảnh 2 trên ${medias.length}`);
  await webkit.see(`2/${medias.length}`);
  await webkit.goBack();
  await webkit.see(name);
  await webkit.goBack();
  await webkit.see("Chiến dịch nổi bật");
});

test("in the iPhone's engine a visitor gives, and is shown where to pay", async ({ server, world, webkit }) => {
  const campaign = world.content.campaigns[0]!;
  await webkit.goto(`${server.url}/donate-target/${campaign.id}`);
  await webkit.press("Ủng hộ");
  await webkit.fill("Số tiền", "1234567");
  await webkit.fill("Họ và tên", "Cô Ba");
  await webkit.press("Ủng hộ 1.234.567 VND");
  await webkit.see(campaign.account.accountName);
  expect(giftsOf(campaign)[0]).toMatchObject({ amount: 1_234_567, name: "Cô Ba" });
});

test("in the iPhone's engine photos are chosen, written about and published", async ({ server, world, webkit }) => {
  await webkit.goto(`${server.url}/home`);
  await signIn(webkit, "quan");
  await webkit.press("Tạo mới");
  await webkit.press("Đăng ảnh");
  await webkit.press("Chọn nhiều ảnh");
  for (const number of [3, 2]) await webkit.press(`Ảnh ${number} trên 5.000`);
  await webkit.press("Tiếp tục");
  await webkit.fill("Bạn muốn kể điều gì?", "Sáng nay ở Lũng Cú");
  await webkit.press("Đăng");
  await webkit.see("Chiến dịch nổi bật"); // the feed begins below
  await webkit.see("Sáng nay ở Lũng Cú");
  const [post] = world.content.posts;
  expect(post).toMatchObject({ content: "Sáng nay ở Lũng Cú", type: "MEDIA" });
  expect(post!.medias.length).toBeGreaterThan(1); // the newest photo may have been chosen already
});

test("in the iPhone's engine two people write to each other", async ({ server, world, webkit }) => {
  const [lan, quan] = [world.person("lan")!, world.person("quan")!];
  await webkit.goto(`${server.url}/home`);
  await signIn(webkit, "lan");
  await webkit.goto(`${server.url}/user/quan`);
  await webkit.press(`Nhắn tin cho ${quan.fullname}`);
  await webkit.fill("Nhập tin nhắn", "Anh ơi, mai đi nhé");
  await webkit.press("Gửi");
  await expect.poll(() => roomOf(world, lan, quan)?.messages.at(-1)?.content).toBe("Anh ơi, mai đi nhé");
  sendMessage(world, { from: quan, to: lan, content: "Sáu giờ em nhé" });
  await webkit.see("Sáu giờ em nhé");
});

test("in the iPhone's engine an event is created for its day and time", async ({ server, world, webkit }) => {
  await webkit.goto(`${server.url}/home`);
  await signIn(webkit, "nangam");
  await webkit.press("Tạo mới");
  await webkit.press("Tạo sự kiện");
  await webkit.press("Chọn ảnh bìa");
  await webkit.press("Chọn");
  await webkit.fill("Tên sự kiện", "Hội sách Tà Tổng");
  await webkit.press("Thời gian bắt đầu");
  await webkit.press("Tháng sau");
  const now = new Date();
  const start = new Date(Date.UTC(now.getFullYear(), now.getMonth() + 1, 15, 10 - 7, 45)); // in Vietnam
  const weekday = ["Chủ nhật", "Thứ 2", "Thứ 3", "Thứ 4", "Thứ 5", "Thứ 6", "Thứ 7"][start.getUTCDay()]!;
  await webkit.press(`${weekday}, 15 tháng ${start.getUTCMonth() + 1}, ${start.getUTCFullYear()}`);
  await webkit.press("Tiếp tục");
  await webkit.press("10");
  await webkit.press("45");
  await webkit.press("OK");
  await webkit.press("Lĩnh vực");
  await webkit.press("Giáo dục");
  await webkit.press("Chọn");
  await webkit.press("Địa chỉ");
  await webkit.fill("Nhập địa chỉ cần tìm", "tà tổng");
  await webkit.press("Xã Tà Tổng, Huyện Mường Tè, Lai Châu");
  await webkit.fill("Nội dung sự kiện", "Đổi một câu chuyện lấy một cuốn sách.");
  await webkit.press("Đăng");
  await webkit.see("Chiến dịch nổi bật");
  await webkit.press("“Hội sách Tà Tổng”"); // it stands first in the feed, which begins below
  await webkit.see("Đổi một câu chuyện lấy một cuốn sách.");
  expect(world.content.events[0]).toMatchObject({ name: "Hội sách Tà Tổng", start: start.getTime() });
});
