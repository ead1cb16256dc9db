import { commentsOf } from "../../backend/data/comments.ts";
import { expect, openApp, signIn, test } from "../app.ts";
import { press, top } from "../steps.ts";

test("milestones are searched, changed and deleted", async ({ page, world }) => {
  await openApp(page);
  await signIn(page, "nangam");
  await page.goto("/user/3");
  const asked: string[] = [];
  page.on("request", (request) => {
    if (/milestone\/search.*pageNumber=1\b/.test(request.url())) asked.push(request.url());
  });
  await press(page, "Cột mốc");
  const rows = top(page).getByRole("article");
  await expect(rows).toHaveCount(2);
  expect(asked).toHaveLength(1);
  await top(page).getByRole("button", { name: "Tìm kiếm" }).click();
  await expect(rows).toHaveCount(2);
  await top(page).getByRole("textbox").fill("không có");
  await expect(top(page).getByText("Không tìm thấy kết quả")).toBeVisible();
  await top(page).getByRole("textbox").fill("diem truong");
  await expect(rows.last()).toContainText("Tà Tổng");
  await page.goBack();
  await expect(rows).toHaveCount(2);
  await expect(top(page)).toHaveAttribute("data-route", "/list_milestone_screen");

  const row = rows.filter({ hasText: "Tà Tổng" });
  await row.getByRole("button", { name: "Tùy chọn khác" }).click();
  await press(page, "Sửa cột mốc");
  await top(page).getByLabel("Tiêu đề").fill("Xong móng");
  await press(page, "Cập nhật");
  const changed = rows.filter({ hasText: "Xong móng" });
  await changed.getByRole("button", { name: "Tùy chọn khác" }).click();
  await page.getByRole("button", { name: /^Xóa cột mốc/ }).click();
  await press(page, "Xóa");
  await expect(rows).toHaveCount(1);
  expect(world.content.milestones.find(({ id }) => id === "m2")?.deleted).toBe(true);
});

test("a notification's comments lead to the milestone, and to a way back once that is gone", async ({
  page,
  world,
}) => {
  const milestone = world.content.milestones.find(({ id }) => id === "m2")!;
  const comment = commentsOf(milestone).find(({ authorId }) => authorId !== milestone.owner.id)!;
  world.notify(milestone.owner.id, {
    type: "ACTIVITY_COMMENT_MILESTONE_NOTIFICATION",
    milestoneId: milestone.id,
    commentId: comment.id,
    userId: comment.authorId,
  });
  await openApp(page);
  await signIn(page, "nangam");
  await page.getByRole("navigation").getByRole("button", { name: "Thông báo" }).click();
  await top(page)
    .getByRole("button", { name: /cột mốc/ })
    .first()
    .click();
  await press(page, "Xem chi tiết");
  await expect(top(page)).toHaveAttribute("data-route", "/milestone_detail");
  await expect(top(page)).toContainText(milestone.name);
  const like = top(page).getByRole("button", { name: /thích/i }).first();
  await like.click();
  await expect(like).toHaveAttribute("aria-pressed", "true");
  await press(page, "Tùy chọn khác");
  await press(page, "Sửa cột mốc");
  await top(page).getByLabel("Tiêu đề").fill("Xong móng");
  await press(page, "Cập nhật");
  await expect(top(page)).toHaveAttribute("data-route", "/milestone_detail");
  await expect(top(page)).toContainText("Xong móng");
  await page.goBack();

  milestone.deleted = true;
  await press(page, "Xem chi tiết");
  await expect(top(page).getByRole("alert")).toContainText("Không tìm thấy");
  await top(page).getByRole("alert").getByRole("button", { name: "Quay lại" }).click();
  await expect(top(page)).not.toHaveAttribute("data-route", "/milestone_detail");
});
