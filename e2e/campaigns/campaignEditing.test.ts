import type { Page } from "@playwright/test";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, tell, top } from "../steps.ts";

const detail = (page: Page) => page.locator('[data-route="/donate_target_detail"]');
const postPage = (page: Page) => page.locator('[data-route="/post_detail"]');
const story = (page: Page) =>
  detail(page).locator("section", { has: page.getByRole("heading", { name: "Câu chuyện" }) });

const removal = (page: Page) => top(page).locator("header").getByRole("button", { name: "Xóa" });

/** Opens the editor from a campaign's page, whose buttons come back as one scrolls up. */
async function openEditor(page: Page): Promise<void> {
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -5000);
  await detail(page).getByRole("button", { name: "Sửa" }).and(page.locator(":not(section *)")).first().click();
  await expect(top(page)).toHaveAttribute("data-route", "/edit_donate_target");
}

test("an owner edits a campaign and its story, pauses it, and deletes it while nobody has given", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[4]!;
  const post = world.content.posts.find(({ type }) => type === "LINK")!;
  Object.assign(post, { owner: campaign.owner, campaign });
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto(`/post/${post.id}`);
  await postPage(page).getByRole("link", { name: campaign.name }).click();
  await expect(story(page)).toBeVisible();

  await test.step("what was changed is asked about on leaving, and saved with the page following", async () => {
    await openEditor(page);
    await top(page).getByLabel("Tên chiến dịch").fill("Thư viện trong mây");
    await page.goBack();
    await tell(page, "Bạn có chắc không?", "Lưu thay đổi");
    await expect(detail(page).getByRole("heading", { name: "Thư viện trong mây" })).toBeVisible();
    await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
    await expect(postPage(page).locator("header")).toContainText("cho chiến dịch Thư viện trong mây");
  });

  await test.step("another code asks first; a taken one leads back to its field", async () => {
    world.content.campaigns[0]!.syntax = "DA CO";
    await openEditor(page);
    const code = top(page).getByPlaceholder("Ví dụ: AO AM");
    await code.fill("da  co");
    await press(page, "Cập nhật");
    const question = page.getByRole("dialog", { name: "Đổi mã chuyển khoản?" });
    await expect(question).toContainText("DA CO");
    await question.getByRole("button", { name: "Xác nhận" }).click();
    await expect(top(page).getByText("Mã này đã có chiến dịch khác dùng")).toBeVisible();
    await expect(code).toBeFocused();
    await code.fill("sach hay");
    await top(page).getByRole("switch", { name: "Tạm dừng nhận ủng hộ" }).click();
    await press(page, "Cập nhật");
    await tell(page, "Đổi mã chuyển khoản?", "Xác nhận");
    await expect(detail(page).getByText("Tạm dừng", { exact: true })).toBeVisible();
    expect(campaign).toMatchObject({ syntax: "SACH HAY", state: "paused" });
  });

  await test.step("a story needs its length, and one that was only looked at closes at once", async () => {
    await story(page).getByRole("button", { name: "Sửa" }).click();
    await press(page, "Đóng");
    await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
    campaign.description = `Kể trên máy khác. ${"a".repeat(240)}`;
    await story(page).getByRole("button", { name: "Sửa" }).click();
    const text = top(page).getByRole("textbox");
    await expect(text).toBeFocused();
    await expect(text).toHaveValue(campaign.description);
    campaign.description = `Kể tiếp trên máy khác. ${"a".repeat(240)}`;
    await press(page, "Xong");
    await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
    expect(campaign.description).toContain("Kể tiếp trên máy khác.");
    await story(page).getByRole("button", { name: "Sửa" }).click();
    await text.fill("a".repeat(249));
    await press(page, "Xong");
    await expect(page.getByText(/Câu chuyện cần ít nhất 250 ký tự/)).toBeVisible();
    await text.fill(`Chuyện mới. ${"a".repeat(238)}`);
    await press(page, "Xong");
    await expect(story(page)).toContainText("Chuyện mới.");
  });

  await test.step("deleting it leaves its page as well, and no post names it any more", async () => {
    await openEditor(page);
    let answer = () => {};
    const until = new Promise<void>((resolve) => (answer = resolve));
    world.switches.faults = [{ path: `donate-target/${campaign.id}/delete`, until }];
    await removal(page).click();
    await tell(page, "Xóa chiến dịch?", "Xóa"); // nothing could stop it any more
    await press(page, "Không chờ nữa");
    await expect(top(page)).toHaveAttribute("data-route", "/edit_donate_target");
    answer();
    await expect(page.getByText("Đã xóa chiến dịch.")).toBeVisible();
    await expect(detail(page)).toHaveCount(0);
    expect(campaign.deleted).toBe(true);
    await expect(postPage(page).locator("header")).toContainText(campaign.owner.fullname);
    await expect(postPage(page).locator("header")).not.toContainText("chiến dịch");
  });
});

test("whose changes may have been saved isn't told otherwise, and reads what has become of them", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[4]!;
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto(`/donate-target/${campaign.id}`);
  const loseAnswers = async (path: string, button: string) => {
    world.switches.faults = [{ path: `donate-target/${campaign.id}/${path}`, losesAnswer: true, times: 2 }];
    await press(page, button);
    await tell(page, "Không có kết nối mạng", "Đóng");
  };
  await story(page).getByRole("button", { name: "Sửa" }).click();
  const before = await top(page).getByRole("textbox").inputValue();
  await top(page)
    .getByRole("textbox")
    .fill(`Chuyện mới. ${"a".repeat(238)}`);
  await loseAnswers("update-description", "Xong");
  await top(page).getByRole("textbox").fill(before);
  await page.goBack();
  const question = page.getByRole("dialog", { name: "Rời khỏi trang này?" });
  await expect(question).toContainText("Có thể đã gửi được rồi");
  await question.getByRole("button", { name: "Thoát" }).click();
  await expect(story(page)).toContainText("Chuyện mới.");

  await openEditor(page);
  await top(page).getByRole("switch", { name: "Tạm dừng nhận ủng hộ" }).click();
  await loseAnswers("v1", "Cập nhật"); // the second try has read what the first one did
  await page.goBack();
  await expect(detail(page).getByText("Tạm dừng", { exact: true })).toBeVisible();
});

test("a campaign that people gave to keeps its name and amount, and no failure costs what was changed", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/donate-target/c1");
  await openEditor(page);
  await expect(top(page).getByText(/không đổi được tên và số tiền/)).toBeVisible();
  await expect(top(page).getByLabel("Tên chiến dịch")).toBeDisabled();
  await expect(top(page).getByLabel("Số tiền cần gây quỹ")).toBeDisabled();
  await expect(removal(page)).toHaveCount(0);

  await top(page).getByRole("switch").click();
  world.switches.faults = [{ path: "donate-target/c1/v1", status: 500, times: 1 }];
  await press(page, "Cập nhật");
  await tell(page, "Đã có lỗi xảy ra", "Để sau");
  await expect(top(page).getByRole("switch")).toBeChecked();
  await press(page, "Cập nhật");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_target_detail");
  expect(world.content.campaigns[0]!.state).toBe("paused");
});

test("who gives to a person picks one of their campaigns, found by name without marks, and comes back to where they began", async ({
  page,
  world,
}) => {
  await page.goto("/e2e/gallery.html?rankings");
  const people = page.getByRole("region", { name: "Cá nhân gây quỹ nổi bật" });
  const donate = people.getByRole("button", { name: "Ủng hộ" }).first();
  const name = await people.getByRole("button").nth(1).textContent();
  const owner = world.people.find(({ fullname }) => fullname === name)!;
  const { campaigns } = world.content;
  const template = { ...campaigns[0]!, owner, end: null };
  for (let index = 0; index < 30; index++)
    campaigns.push({ ...template, id: `old-${index}`, name: `Giếng khoan số ${index}`, created: index + 1 });
  campaigns.push({ ...template, id: "oldest", name: "Đường đến lớp ở Ý Yên", created: 0 });

  await donate.click();
  const chooser = page.locator('[data-route="/choose_donate_target"]');
  await expect(chooser.getByRole("button", { name: /Giếng khoan số 29/ })).toBeVisible();
  const search = chooser.getByPlaceholder("Tìm theo tên chiến dịch");
  await search.fill("không có đâu");
  await expect(chooser.getByText("Không tìm thấy kết quả")).toBeVisible();
  await chooser.getByRole("button", { name: "Xóa", exact: true }).click();
  await expect(chooser.getByRole("button", { name: /Giếng khoan số 29/ })).toBeVisible();
  // It lies on the second page, which the search goes on to by itself.
  await search.fill(" duong DEN lop ");
  await chooser.getByRole("button", { name: /Đường đến lớp ở Ý Yên/ }).click();

  await expect(top(page).getByRole("heading", { name: "Đường đến lớp ở Ý Yên" })).toBeVisible();
  await page.goBack();
  await expect(search).toHaveValue(" duong DEN lop ");
  await chooser.getByRole("button", { name: /Đường đến lớp ở Ý Yên/ }).click();
  await top(page).getByLabel("Số tiền").fill("20000");
  await press(page, "Ủng hộ 20.000 VND");
  await expect(top(page)).toHaveAttribute("data-route", "/donate_result");
  await press(page, "Đóng");
  await expect(chooser).toHaveCount(0);
});
