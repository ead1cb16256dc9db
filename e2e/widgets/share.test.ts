import { expect, test } from "../app.ts";

const post = "https://example.org/post/mo-tim-cho-be-an";

test("a post's address goes where the user chose", async ({ page, context }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.addInitScript(() => {
    const shared: unknown[] = [];
    navigator.share = async (data) => void shared.push(data);
    window.open = (url) => {
      shared.push(url);
      return window;
    };
    Object.assign(globalThis, { shared });
  });
  await page.goto("/e2e/gallery.html?showMenuShare");
  const choose = async (way: string) => {
    await page.getByRole("button", { name: "Chia sẻ", exact: true }).click();
    await page.getByRole("dialog").getByRole("button", { name: way }).click();
    await expect(page.getByRole("dialog")).toHaveCount(0);
  };

  await choose("Sao chép liên kết");
  await expect(page.getByText("Đã sao chép liên kết")).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(post);

  await choose("Facebook");
  await choose("Zalo");
  await choose("Cách khác");
  const quote = encodeURIComponent("Mổ tim cho bé An").replaceAll("%20", "+");
  expect(await page.evaluate("shared")).toEqual([
    expect.stringContaining(`?u=${encodeURIComponent(post)}&quote=${quote}`),
    { url: post, text: "Mổ tim cho bé An" },
    { url: post },
  ]);
});
