import { expect, openApp, test } from "./app.ts";

test("the best videos stand after the fifteenth post, and lead to the player, their owners and all of them", async ({
  page,
  world,
}) => {
  for (const kind of ["campaigns", "events", "milestones"] as const) world.content[kind].splice(0);
  const newest = world.content.posts.filter(({ deleted }) => !deleted).toSorted((a, b) => b.created - a.created);
  newest[14]!.content = "Bài thứ mười lăm";
  const answer = page.waitForResponse("**/post/top-video?*");
  await openApp(page);
  const [best] = (await (await answer).json()).list;

  const strip = page.getByRole("region", { name: "Video nổi bật" });
  await page.mouse.move(200, 300);
  await expect(async () => {
    await page.mouse.wheel(0, 800);
    await expect(strip).toBeAttached({ timeout: 100 });
  }).toPass({ intervals: [0] });
  // It may have gone by already, and the post above it with it.
  await strip.evaluate((element) => element.scrollIntoView({ block: "end" }));
  await expect(strip.locator("xpath=../../preceding-sibling::div[1]/article")).toContainText("Bài thứ mười lăm");

  for (const [name, opened] of [
    ["Phát", "/detail_video_screen"],
    [best.owner.fullname, "/user_page"],
    ["Xem tất cả", "/list_top_video"],
  ]) {
    await strip.getByRole("button", { name }).first().click();
    await expect(page.locator(`[data-route="${opened}"]`)).toBeVisible();
    await page.goBack();
    await expect(page.locator(`[data-route="${opened}"]`)).toHaveCount(0);
  }
});
