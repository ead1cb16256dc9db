import { test } from "./webkit.ts";

test("the iPhone's engine starts the app, signs in, shows a campaign and its photos, and goes back", async ({
  server,
  world,
  webkit,
}) => {
  test.slow(); // starting this browser takes a while
  await webkit.goto(server.url);
  await webkit.press("Bỏ qua");
  await webkit.press("Khám phá ngay");
  await webkit.press("Đăng nhập");
  await webkit.press("Đăng nhập hoặc đăng ký");
  await webkit.fill("Email", "lan@example.com");
  await webkit.fill("Mật khẩu", "matkhau123");
  await webkit.press("Đăng nhập");
  await webkit.press("Để sau"); // notifications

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
