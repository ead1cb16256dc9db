import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const photo = (page: Page, number: number) =>
  top(page).getByRole("button", { name: new RegExp(`^Ảnh ${number} trên`) });

async function openFromMenu(page: Page, username: string, row: string): Promise<void> {
  await openApp(page);
  await signIn(page, username);
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await press(page, row);
}

test("a person's details are checked, kept by a change of mind, saved, and there the next time", async ({
  page,
  world,
}) => {
  await openFromMenu(page, "lan", "Thông tin cá nhân");
  const name = page.getByLabel("Họ và tên");
  await expect(name).toHaveValue("Nguyễn Thị Lan");
  await name.fill("Lan");
  await press(page, "Cập nhật");
  await expect(name).toHaveAccessibleDescription(/5 đến 50 ký tự/);
  await name.fill("Nguyễn Ngọc Lan");
  await page.getByLabel("Nữ").check();
  await page.getByLabel("Liên kết Facebook").fill("example.org/lan");
  await page.getByLabel("Liên kết YouTube").focus();
  await expect(page.getByLabel("Liên kết Facebook")).toHaveValue("https://example.org/lan");

  // A new photo leaves alone what was typed.
  await press(page, "Sửa");
  await press(page, "Chọn từ thư viện ảnh");
  await photo(page, 2).click();
  await press(page, "Chọn");
  await expect.poll(() => world.person("lan")!.profilePhoto).toMatchObject({ large: {} });
  await expect(top(page)).toHaveAttribute("data-route", "/edit_personal_info_screen");
  await expect(name).toHaveValue("Nguyễn Ngọc Lan");

  // Whoever leaves is asked, and saving from there tells what is still missing.
  await page.goBack();
  await tell(page, "Lưu thay đổi?", "Lưu thay đổi");
  const date = page.getByRole("button", { name: /^Ngày sinh/ });
  await expect(date).toHaveAccessibleDescription("Bạn chưa chọn ngày sinh");
  await date.click();
  await page.getByRole("dialog").getByRole("button", { name: "OK" }).click();

  world.switches.faults.push({ path: "account/profile", status: 500, times: 1 });
  await press(page, "Cập nhật");
  await page.getByRole("dialog").getByRole("button", { name: "Để sau" }).click();
  await expect(name).toHaveValue("Nguyễn Ngọc Lan");
  await press(page, "Cập nhật");
  await expect(page.getByText("Đã lưu thay đổi.")).toBeVisible();
  await expect(top(page).getByText("Nguyễn Ngọc Lan")).toBeVisible();
  expect(world.person("lan")!.details).toMatchObject({ gender: "FEMALE", facebook: "https://example.org/lan" });

  await press(page, "Thông tin cá nhân");
  await expect(page.getByLabel("Nữ")).toBeChecked();
  await page.goBack();
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("without a profile there is no form to save, but a way to load it", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.getByRole("navigation").getByRole("button", { name: "Tổ chức" }).click();
  await expect(top(page).getByText("Quỹ Nắng Ấm Vùng Cao")).toBeVisible();
  world.switches.faults.push({ path: "account/profile", status: 500 });
  await page.reload();
  await page.getByRole("navigation").getByRole("button", { name: "Tổ chức" }).click();
  await press(page, "Thông tin tổ chức");
  await expect(page.getByRole("alert")).toBeVisible();
  world.switches.faults.length = 0;
  await press(page, "Tải lại trang");
  await expect(page.getByLabel("Người đại diện theo pháp luật")).toHaveValue("Lò Thị Mai");
});

test("help leads to the developers, who get a report with its pictures, and to the support", async ({
  page,
  world,
}) => {
  await openFromMenu(page, "lan", "Trợ giúp");
  await press(page, "Góp ý cho nhà phát triển");
  await expect(page.getByLabel("Họ và tên")).toHaveValue("Nguyễn Thị Lan");
  await press(page, "Gửi góp ý");
  const topic = page.getByLabel("Chủ đề");
  await expect(topic).toHaveAccessibleDescription("Bạn chưa chọn chủ đề");
  await expect(page.getByLabel("Nội dung")).toHaveAccessibleDescription("Bạn chưa nhập nội dung");
  await topic.selectOption("Đề nghị hợp tác");
  await page.getByLabel("Nội dung").fill("Trường tôi muốn cùng làm.");
  await page.goBack();
  await tell(page, "Bạn có chắc không?", "Ở lại");
  // The second choice takes the place of the first.
  for (const numbers of [[1], [2, 3, 4]]) {
    await press(page, "Thêm ảnh");
    for (const number of numbers) await photo(page, number).click();
    await top(page)
      .getByRole("button", { name: /^Thêm \d+ ảnh/ })
      .click();
    await expect(page.getByRole("group", { name: /^Ảnh \d/ })).toHaveCount(numbers.length);
  }
  await press(page, "Bỏ ảnh 2");
  await press(page, "Gửi góp ý");
  await expect(page.getByText("Đã gửi góp ý.")).toBeVisible();
  expect(world.feedback).toMatchObject([{ by: "1", topicType: "4", pictures: { length: 2 } }]);

  await press(page, "Liên hệ");
  await expect(top(page).getByRole("button", { name: /Tổng đài hỗ trợ/ })).toBeVisible();
  await page.goBack();
  await press(page, "Nhắn tin cho ban quản trị");
  await expect(top(page).getByText("Quỹ Nắng Ấm Vùng Cao").first()).toBeVisible();
});
