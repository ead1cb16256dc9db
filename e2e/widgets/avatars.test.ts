import { expect, openApp, test } from "../app.ts";

test("an anonymous person's photo is never requested", async ({ page }) => {
  const asked: string[] = [];
  page.on("request", (request) => asked.push(decodeURIComponent(request.url())));
  await openApp(page, "/e2e/gallery.html?avatars");
  await expect.poll(() => asked.join()).toContain("avatar-known");
  await expect.poll(() => asked.join()).toContain("/default-");
  expect(asked.join()).not.toContain("avatar-hidden");
});
