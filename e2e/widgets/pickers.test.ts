import { expect, openApp, test } from "../app.ts";
import { press, top } from "../steps.ts";

const GALLERY = "/e2e/gallery.html?pickers";

test("an area is found level by level, without its marks, though a list fails on the way", async ({ page, world }) => {
  await openApp(page, GALLERY);
  const sheet = page.getByRole("dialog", { name: "Địa chỉ" });
  const search = sheet.getByRole("textbox", { name: /^Tìm/ });
  const told = page.locator("output");
  await press(page, "Địa chỉ");
  await press(page, "Lưu");
  await expect(sheet.getByText("Bạn chưa điền mục này")).toBeVisible();

  await search.fill("lai ch");
  world.switches.faults = [{ path: "dsdvhc/search-district", status: 500, times: 1 }];
  await press(page, "Lai Châu");
  await expect(sheet.getByText("Bạn chưa điền mục này")).toHaveCount(0);
  await press(page, "Thử lại");
  await press(page, "Thành phố Lai Châu");
  await expect(search).toHaveValue(""); // it was for the level before
  await press(page, "Phường Minh Khai");
  await press(page, "Lưu");
  await expect(told).toHaveText("Lai Châu > Thành phố Lai Châu > Phường Minh Khai");

  await press(page, "Địa chỉ");
  await expect(sheet.getByRole("button", { name: "Phường Minh Khai", pressed: true })).toBeVisible();
  await press(page, "Lai Châu");
  await press(page, "Gia Lai");
  await press(page, "Đóng");
  await expect(told).toContainText("Phường Minh Khai");
  await press(page, "Xóa: Địa chỉ");
  await expect(told).toBeEmpty();
});

test("a category counts once it is selected, and those that didn't load come with a tap", async ({ page, world }) => {
  world.switches.faults = [{ path: "circumstance/get-category", status: 500 }];
  await openApp(page, GALLERY);
  const field = page.getByLabel("Lĩnh vực");
  const choice = (name: string) => top(page).getByRole("radio", { name });
  await field.click();
  await expect(top(page).getByText("Không tải được.")).toBeVisible();
  world.switches.faults = [];
  await press(page, "Hủy");
  await field.click();
  await choice("Giáo dục").check();
  await press(page, "Chọn");
  await expect(field).toHaveText("Giáo dục");

  await field.click();
  await choice("Khác").check();
  await press(page, "Hủy");
  await expect(field).toHaveText("Giáo dục");
  await field.click();
  await expect(choice("Giáo dục")).toBeChecked();
});
