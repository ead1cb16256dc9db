import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const field = (page: Page, label: string) => top(page).getByLabel(label);
const error = (page: Page, text: string) => expect(top(page).getByText(text)).toBeVisible();
const STORY = "Ở Tà Tổng, mùa đông xuống dưới năm độ. ".repeat(7);

async function begin(page: Page): Promise<void> {
  await press(page, "Tạo mới");
  await press(page, "Tạo chiến dịch gây quỹ");
}

async function chooseCover(page: Page): Promise<void> {
  await press(page, "Chọn ảnh bìa");
  await press(page, "Chọn");
  await expect(top(page).getByRole("button", { name: "Đổi ảnh" })).toBeVisible();
}

async function choosePlaceAndCategory(page: Page): Promise<void> {
  await field(page, "Địa chỉ").click();
  await top(page).getByRole("textbox").fill("tà tổng");
  await top(page)
    .getByRole("button", { name: /^Xã Tà Tổng/ })
    .click();
  await field(page, "Lĩnh vực").click();
  await top(page).getByRole("radio", { name: "Giáo dục" }).check();
  await press(page, "Chọn");
}

test("a campaign is created in three steps, which keep everything until it is there", async ({
  page,
  world,
  context,
}) => {
  const { campaigns, situations } = world.content;
  const before = campaigns.length;
  const [first, second] = situations.toSorted((a, b) => b.created - a.created);
  world.person("quan")!.bankAccounts.push({
    ...world.person("quan")!.bankAccounts[0]!,
    id: "account-20",
    bankName: "Ngân hàng Sông Hồng",
    accountNo: "0012345678",
    defaultAccount: false,
  });
  world.switches.faults = [{ path: "circumstance/get-category-and-category-sub", status: 500, times: 1 }];
  await openApp(page);
  await signIn(page, "quan");
  await begin(page);
  await press(page, "Tiếp tục");
  await error(page, "Bạn chưa chọn ảnh bìa");
  await chooseCover(page);
  await press(page, "Tiếp tục");
  await error(page, "Bạn chưa nhập tên chiến dịch");
  await field(page, "Tên chiến dịch").fill("Áo ấm cho Tà Tổng");
  await field(page, "Số tiền cần gây quỹ").pressSequentially("50000000");
  await expect(field(page, "Số tiền cần gây quỹ")).toHaveValue("50.000.000");
  await choosePlaceAndCategory(page);
  await top(page).getByRole("radio", { name: "Tôi duyệt từng người" }).check();
  await press(page, "Tiếp tục");
  await tell(page, "Gây quỹ trong thời gian dài?", "Sửa");
  await field(page, "Ngày kết thúc").click();
  await press(page, "OK");
  await press(page, "Tiếp tục");

  await press(page, "Tiếp tục");
  await expect(page.getByText("Bạn chưa viết câu chuyện của chiến dịch.")).toBeVisible();
  await press(page, "Chọn hoàn cảnh cần giúp đỡ");
  for (const { humanityName } of [first!, second!])
    await top(page).getByRole("button", { name: humanityName }).last().click();
  await press(page, "Xong");
  await top(page).getByRole("textbox").fill(STORY);
  await press(page, "Quay lại");
  await field(page, "Tên chiến dịch").fill("Áo ấm cho trẻ em Tà Tổng");
  await press(page, "Tiếp tục");
  await expect(top(page).getByText(`Giúp đỡ ${first!.humanityName} và 1 hoàn cảnh khác`)).toBeVisible();
  await expect(top(page).getByRole("textbox")).toHaveValue(STORY);
  await press(page, "Tiếp tục");

  await expect(field(page, "Số tài khoản")).toHaveValue("0700333332");
  await field(page, "Ngân hàng").selectOption("Ngân hàng Sông Hồng");
  const code = top(page).getByPlaceholder("Ví dụ: AO AM");
  await code.fill(campaigns[0]!.syntax.toLowerCase());
  await press(page, "Tiếp tục");
  await error(page, "Mã này đã có chiến dịch khác dùng");
  await expect(code).toBeFocused();
  await code.fill("ao  am");
  await press(page, "Quay lại");
  await press(page, "Tiếp tục");
  await expect(code).toHaveValue("ao  am");
  await expect(field(page, "Số tài khoản")).toHaveValue("0012345678");
  await press(page, "Tiếp tục");

  await expect(top(page).getByRole("heading", { name: "Sẵn sàng đăng chiến dịch?" })).toBeVisible();
  await context.setOffline(true);
  await press(page, "Đăng chiến dịch");
  await tell(page, "Không có kết nối mạng", "Đóng");
  await context.setOffline(false);
  await press(page, "Sửa tiếp");
  await press(page, "Tiếp tục");
  await top(page).getByRole("button", { name: "Đăng chiến dịch" }).dblclick();
  await expect(page.getByText("Đã đăng chiến dịch.")).toBeVisible();
  await expect(page.getByRole("navigation")).toBeVisible();
  await expect(page.locator("[data-route]")).toHaveCount(1);
  expect(campaigns).toHaveLength(before + 1);
  expect(campaigns.at(-1)).toMatchObject({
    name: "Áo ấm cho trẻ em Tà Tổng",
    targetAmount: 50_000_000,
    description: STORY,
    syntax: "AO AM",
    category: "EDUCATION",
    situationIds: [first!.id, second!.id],
    account: { accountNo: "0012345678" },
    enableCompanion: true,
    autoConfirm: false,
  });
});

test("publishing with a share sends the same, and ends whatever comes of it; a draft that is given up is gone", async ({
  page,
  world,
  context,
}) => {
  await context.route(/^https:/, (route) => route.fulfill({ body: "" }));
  await page.addInitScript(() => {
    const open = Object.getOwnPropertyDescriptor(window, "open")!;
    window.open = () => {
      Object.defineProperty(window, "open", open);
      return null; // blocked, as no tap has asked for it
    };
  });
  await openApp(page);
  await signIn(page, "quan");
  await begin(page);
  await chooseCover(page);
  await page.goBack();
  await tell(page, "Thoát mà không lưu?", "Ở lại");
  await field(page, "Tên chiến dịch").fill("Lớp học trên mây");
  await field(page, "Số tiền cần gây quỹ").fill("1");
  await choosePlaceAndCategory(page);
  await press(page, "Tiếp tục");
  await tell(page, "Gây quỹ trong thời gian dài?", "Đồng ý");
  await top(page).getByRole("textbox").fill(STORY);
  await press(page, "Tiếp tục");
  await press(page, "Tiếp tục");
  await press(page, "Đăng và chia sẻ lên Facebook");
  await expect(page.getByRole("dialog", { name: "Chiến dịch đã được đăng" })).toBeVisible();
  await page.goBack();
  await page.mouse.click(195, 200);
  await expect(page.getByRole("dialog", { name: "Chiến dịch đã được đăng" })).toBeVisible();
  const created = world.content.campaigns.at(-1)!;
  expect(created).toMatchObject({ name: "Lớp học trên mây", category: "EDUCATION", syntax: "", end: null });
  const sharing = page.getByRole("dialog", { name: "Chia sẻ chiến dịch của bạn" });
  await expect(sharing).toBeVisible({ timeout: 10_000 });
  const network = context.waitForEvent("page");
  await sharing.getByRole("button", { name: "Facebook" }).click();
  expect(decodeURIComponent((await network).url())).toContain(`/donate-target/${created.id}&`);
  await expect(page.locator("[data-route]")).toHaveCount(1);

  await begin(page);
  await expect(field(page, "Tên chiến dịch")).toHaveValue("");
  await field(page, "Tên chiến dịch").fill("Bỏ dở");
  await press(page, "Đóng");
  await tell(page, "Thoát mà không lưu?", "Thoát");
  await begin(page);
  await expect(field(page, "Tên chiến dịch")).toHaveValue("");
});

test("who comes back while their campaign is being published waits for what becomes of it", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "quan");
  await begin(page);
  await chooseCover(page);
  await field(page, "Tên chiến dịch").fill("Lớp học trên mây");
  await field(page, "Số tiền cần gây quỹ").fill("1");
  await choosePlaceAndCategory(page);
  for (const status of [504, undefined]) {
    await press(page, "Tiếp tục");
    await tell(page, "Gây quỹ trong thời gian dài?", "Đồng ý");
    await top(page).getByRole("textbox").fill(STORY);
    await press(page, "Tiếp tục");
    await press(page, "Tiếp tục");
    let answer = () => {};
    const until = new Promise<void>((resolve) => (answer = resolve));
    world.switches.faults = [{ path: "donate-target", method: "POST", times: 1, until, ...(status && { status }) }];
    await press(page, "Đăng chiến dịch");
    await page.goBack();
    await begin(page);
    await expect(top(page).getByRole("status")).toBeVisible();
    answer();
    if (status) {
      await tell(page, "Có thể đã gửi được rồi", "Đóng");
      await page.goBack();
      await tell(page, "Rời khỏi trang này?", "Ở lại");
    }
    await expect(field(page, "Tên chiến dịch")).toHaveValue(status ? "Lớp học trên mây" : "");
  }
});
