import { expect, openApp, signIn, test } from "../app.ts";
import { tabTo, top } from "../steps.ts";

test("a campaign is created by the keyboard alone", async ({ page, world }) => {
  const { campaigns } = world.content;
  const count = campaigns.length;
  await openApp(page);
  await signIn(page, "quan");
  const { keyboard } = page;
  const enter = async (name: string | RegExp, opens: string) => {
    await tabTo(page, name);
    await keyboard.press("Enter");
    await expect(top(page)).toContainText(opens);
  };

  await enter("Tạo mới", "Tạo chiến dịch gây quỹ");
  await enter("Tạo chiến dịch gây quỹ", "Tên chiến dịch");
  await enter("Chọn ảnh bìa", "Gần đây");
  await tabTo(page, "Cắt ảnh");
  await enter("Chọn", "Tên chiến dịch");
  await expect(top(page).getByRole("button", { name: "Đổi ảnh" })).toBeFocused();

  await tabTo(page, /^Tên chiến dịch/);
  await keyboard.type("Áo ấm cho Tà Tổng");
  await tabTo(page, /^Số tiền cần gây quỹ/);
  await keyboard.type("50000000");
  await enter(/^Ngày kết thúc/, "OK");
  await tabTo(page, /, \d+ tháng/);
  await keyboard.press("ArrowDown");
  await enter("OK", "Tên chiến dịch");
  await enter(/^Địa chỉ/, "Chọn địa chỉ");
  await keyboard.type("tà tổng");
  await expect(top(page).getByRole("button", { name: /^Xã Tà Tổng/ })).toBeVisible();
  await enter(/^Xã Tà Tổng/, "Tên chiến dịch");
  await enter(/^Lĩnh vực/, "Giáo dục");
  await tabTo(page, "Xóa nghèo");
  await keyboard.press("ArrowDown");
  await keyboard.press("Shift+Tab");
  await enter("Chọn", "Tên chiến dịch");
  await enter("Tiếp tục", "Chọn hoàn cảnh cần giúp đỡ");
  await keyboard.type("Ở Tà Tổng, mùa đông xuống dưới năm độ. ".repeat(7));
  await enter("Tiếp tục", "Số tài khoản");
  await enter("Tiếp tục", "Sẵn sàng đăng chiến dịch?");
  await tabTo(page, "Đăng chiến dịch");
  await keyboard.press("Enter");
  await expect(page.getByText("Đã đăng chiến dịch.")).toBeVisible();
  expect(campaigns).toHaveLength(count + 1);
  expect(campaigns.at(-1)).toMatchObject({ name: "Áo ấm cho Tà Tổng", targetAmount: 50_000_000 });
});
