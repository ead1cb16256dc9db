import { expect, openApp, signIn, test } from "./app.ts";
import { press, top } from "./steps.ts";

const ORGANISATION = "Quỹ Nắng Ấm Vùng Cao";
const CAMPAIGN = "Áo ấm cho em đến trường Sín Chéng";

test("from a post to its author, whom one follows, to their campaigns, and all the way back", async ({
  page,
  world,
}) => {
  world.follows.remove("1", "3");
  const owner = world.person("3")!;
  world.content.posts.push({ ...world.content.posts[0]!, id: "newest", owner, created: Date.now() + 1000 });
  await openApp(page);
  await signIn(page, "lan");
  await page.getByRole("article").getByRole("link", { name: ORGANISATION }).first().click();
  await expect(top(page).getByRole("heading", { name: ORGANISATION })).toBeVisible();
  const followers = top(page).getByRole("definition").first();
  const before = await followers.textContent();

  await press(page, "Theo dõi");
  await expect.poll(() => world.follows.has("1", "3")).toBe(true);
  await expect(followers).not.toHaveText(before!);
  await press(page, "Bỏ theo dõi");
  const question = page.getByRole("dialog", { name: "Bạn muốn bỏ theo dõi tài khoản này?" });
  await question.getByRole("button", { name: "Hủy", exact: true }).click();
  await expect(top(page).getByRole("button", { name: "Bỏ theo dõi" })).toBeVisible();

  await press(page, "Danh sách chiến dịch");
  await top(page).getByRole("tab", { name: "Đã kết thúc" }).click();
  await top(page).getByRole("tab", { name: "Đang diễn ra" }).click();
  await top(page).getByText(CAMPAIGN).first().click();
  await expect(top(page).getByRole("heading", { name: CAMPAIGN })).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(top(page)).toHaveAttribute("data-route", "/user_page");
  await press(page, "Quay lại");
  await expect(page.getByRole("navigation")).toBeVisible();
});

test("a page that doesn't load, a deleted account and a blocked one each say so and can be left", async ({
  page,
  world,
}) => {
  await openApp(page);
  await signIn(page, "lan");
  world.blocks.add("1", "4");
  const cases = [
    { name: "nobody", says: "Không tìm thấy nội dung" },
    { name: "thuy", says: "Tài khoản không còn tồn tại" },
    { name: "ha", says: "Nội dung này không hiển thị" },
  ];
  for (const { name, says } of cases) {
    await page.goto(`/user/${name}`);
    await expect(top(page)).toContainText(says);
    await expect(top(page).getByRole("button", { name: "Theo dõi" })).toHaveCount(0);
    await press(page, "Quay lại");
    await expect(page.getByRole("navigation")).toBeVisible();
  }

  await page.route("**/user/quan/v1", (request) => request.abort());
  await page.route("**/user/2/v1", (request) => request.abort());
  await page.goto("/user/quan");
  await expect(top(page).getByRole("alert")).toContainText("Không có kết nối");
  await page.unroute("**/user/quan/v1");
  await press(page, "Tải lại trang");
  await expect(top(page).getByRole("heading", { name: "Trần Minh Quân" })).toBeVisible();
});
