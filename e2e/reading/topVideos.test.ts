import { expect, openApp, test } from "../app.ts";
import { scrollTo } from "../scroll.ts";

test("the best videos stand after the fifteenth post, and lead to the player, their owners and a list to search", async ({
  page,
  world,
}) => {
  for (const kind of ["campaigns", "events", "milestones"] as const) world.content[kind].splice(0);
  const newest = world.content.posts.filter(({ deleted }) => !deleted).toSorted((a, b) => b.created - a.created);
  newest[14]!.content = "Bài thứ mười lăm";
  // A video whose picture is missing opens all the same.
  for (const { medias } of newest) if (medias[0]?.type === "VIDEO") Object.assign(medias[0], { urls: null });
  const answer = page.waitForResponse("**/post/top-video?*");
  await openApp(page);
  const [best] = (await (await answer).json()).list;

  const strip = page.getByRole("region", { name: "Video nổi bật" });
  await scrollTo(page, strip);
  await expect(strip.locator("xpath=../../preceding-sibling::div[1]/article")).toContainText("Bài thứ mười lăm");

  for (const [name, opened] of [
    ["Phát", "/detail_video_screen"],
    [best.owner.fullname, "/user_page"],
    ["Xem tất cả", "/list_top_video"],
  ]) {
    await strip.getByRole("button", { name }).first().click();
    const shown = page.locator(`[data-route="${opened}"]`);
    await expect(shown).toBeVisible();
    await shown.getByRole("button", { name: "Quay lại" }).click();
    await expect(shown).toHaveCount(0);
  }

  await strip.getByRole("button", { name: "Xem tất cả" }).click();
  const list = page.locator("[data-route='/list_top_video']");
  await expect(list.getByRole("button", { name: best.content }).first()).toBeVisible();
  const asked: string[] = [];
  page.on("request", (request) => request.url().includes("top-video") && asked.push(request.url()));
  await list.getByRole("button", { name: "Tìm kiếm" }).click();
  const field = page.getByPlaceholder("Tìm kiếm");
  await field.pressSequentially(" các em HAT ", { delay: 20 });
  const search = "?pageSize=20&pageNumber=1&keyword=c%C3%A1c%20em%20HAT";
  await expect.poll(() => asked.map((url) => new URL(url).search)).toEqual([search]);
  const uncovered = page.locator(":not([inert] *)"); // the whole list lies beneath
  await list
    .getByRole("button", { name: /Các em hát/ })
    .and(uncovered)
    .first()
    .click({ trial: true });
  await field.fill("không có video này");
  await expect(list.getByText("Không tìm thấy kết quả")).toBeVisible();
  await page.goBack();
  await expect(list.getByRole("heading", { name: "Video nổi bật" })).toBeVisible();
  expect(asked).toHaveLength(2);
});
