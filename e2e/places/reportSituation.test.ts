import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const field = (page: Page, label: string) => top(page).getByLabel(label);
const photos = (page: Page) => top(page).getByRole("group", { name: /^Ảnh \d/ });

async function addPhotos(page: Page, count: number): Promise<void> {
  await press(page, "Thêm ảnh");
  for (let number = 1; number <= count; number++)
    await top(page)
      .getByRole("button", { name: new RegExp(`^Ảnh ${number} trên `) })
      .click();
  await press(page, `Thêm ${count} ảnh`);
}

test("somebody in need is reported on two pages, which keep everything through refusals and failures", async ({
  page,
  world,
}) => {
  const known = world.content.situations[0]!;
  await openApp(page);
  await signIn(page, "nangam");
  await press(page, "Tạo mới");
  await press(page, "Báo hoàn cảnh cần giúp đỡ");
  const hiddenBeside = await field(page, "Tiêu đề").evaluate((input) => {
    const { scrollWidth, clientWidth } = input.closest("[tabindex='-1']")!;
    return scrollWidth - clientWidth;
  });
  expect(hiddenBeside).toBe(0);
  await press(page, "Tiếp tục");
  await expect(top(page).getByText(/^Bạn chưa/)).toHaveCount(3);
  await press(page, "Chọn ảnh bìa");
  await press(page, "Chọn");
  await field(page, "Tiêu đề").fill("Mái nhà đã mục");
  await page.goBack();
  await tell(page, "Thoát mà không lưu?", "Ở lại");
  await field(page, "Lĩnh vực").click();
  await top(page).getByRole("radio", { name: "Xóa nghèo" }).check();
  await press(page, "Chọn");
  await addPhotos(page, 2);
  await top(page)
    .getByRole("button", { name: "Tiếp tục" })
    .dblclick({ position: { x: 40, y: 20 } }); // where the button that leads back comes

  await field(page, "Họ và tên").fill(known.humanityName);
  await field(page, "Số điện thoại").fill("+84 98765");
  await field(page, "Mô tả hoàn cảnh").fill("Mưa lớn là cả nhà phải sang hàng xóm.");
  await press(page, "Hoàn tất");
  await expect(top(page).getByText("Số điện thoại gồm 8 đến 12 chữ số")).toBeVisible();
  await expect(top(page).getByText("Bạn chưa chọn địa chỉ")).toBeVisible();
  await field(page, "Số điện thoại").fill(known.telephone);
  await field(page, "Địa chỉ").click();
  await top(page).getByRole("textbox").fill("tà tổng");
  await top(page)
    .getByRole("button", { name: /^Xã Tà Tổng/ })
    .dblclick(); // which brings no keyboard for the field beneath
  await expect(field(page, "Địa chỉ")).toHaveText(/^Xã Tà Tổng/);
  await expect(page.locator("input:focus")).toHaveCount(0);

  known.address = await field(page, "Địa chỉ").innerText();
  await press(page, "Hoàn tất");
  await tell(page, "Hoàn cảnh này đã được báo", "Đồng ý");
  await expect(top(page).getByText(/^Đã có hoàn cảnh trùng/)).toHaveCount(3);
  await field(page, "Họ và tên").fill("Bà Lý Thị Mẩy");
  world.switches.faults = [{ path: "circumstance/v1", status: 500, times: 1 }];
  await press(page, "Hoàn tất");
  await tell(page, "Chưa gửi được hoàn cảnh", "Xem lại");
  await top(page).getByText("Quay lại").click();
  await expect(photos(page)).toHaveCount(2);
  await press(page, "Tiếp tục");
  await press(page, "Hoàn tất");

  await expect(top(page).getByRole("heading", { name: "Mái nhà đã mục" })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("navigation")).toBeVisible();
  expect(world.content.situations.at(-1)).toMatchObject({ humanityName: "Bà Lý Thị Mẩy", photos: { length: 3 } });
});

test("its reporter edits a situation and deletes it, unless money was given for it", async ({ page, world }) => {
  const { situations, campaigns } = world.content;
  const own = situations.find(({ id }) => id === "s-1")!;
  await openApp(page);
  await signIn(page, "nangam");
  await page.getByRole("navigation").getByRole("button", { name: "Tổ chức" }).click();
  await press(page, "Hoàn cảnh cần giúp đỡ");
  await top(page).getByRole("button", { name: own.humanityName }).first().click();
  await press(page, "Sửa");
  await expect(photos(page)).toHaveCount(own.photos.length - 1);
  await field(page, "Tiêu đề").fill("Đã có nhà mới");
  await press(page, "Tiếp tục");
  await press(page, "Hoàn tất");
  await expect(top(page).getByRole("heading", { name: "Đã có nhà mới" })).toBeVisible();

  const campaign = campaigns.find(({ id }) => id === "c1")!;
  campaign.situationIds.push(own.id);
  campaign.end = Date.now() - 1; // else it can't even be edited
  await press(page, "Sửa");
  await press(page, "Xóa");
  await tell(page, "Chưa thể xóa hoàn cảnh này", "Đồng ý");
  await page.goBack(); // nothing was changed, and nothing is asked

  campaign.situationIds.pop();
  await press(page, "Sửa");
  await press(page, "Xóa");
  await tell(page, "Xóa hoàn cảnh này?", "Xóa");
  await expect(page.getByText("Đã xóa hoàn cảnh.")).toBeVisible();
  await expect(page.getByRole("navigation")).toBeVisible();
  expect(own.deleted).toBe(true);
});
