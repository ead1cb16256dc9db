import { brotliCompressSync } from "node:zlib";
import type { Response } from "@playwright/test";
import { readTexts } from "../scripts/texts.js";
import { expect, openApp, signIn, test } from "./app.ts";

test("the app opens", async ({ page }) => {
  await openApp(page);
  await expect(page.getByRole("heading", { name: "quenara2" })).toBeVisible();
});

test("the first page loads little script, so that a slow phone shows it soon", async ({ page }) => {
  const answers: Response[] = [];
  page.on("response", (answer) => answers.push(answer));
  await openApp(page);
  await expect(page.getByRole("article").locator("img").first()).toBeVisible();
  const scripts = answers.filter((answer) => answer.request().resourceType() === "script");
  const bodies = await Promise.all(scripts.map((script) => script.body()));
  const sizes = bodies.map((body) => brotliCompressSync(body).length / 1024);
  const total = Math.round(sizes.reduce((sum, size) => sum + size));
  console.log(`The first page loads ${total} KB of script, of 160 that it may.`);
  expect(total).toBeLessThanOrEqual(160);
});

test("whatever the app opens with, in either language, no text's key shows in its place", async ({ page }) => {
  const keys = new Set(Object.keys(readTexts("src/assets/translations/vi-VI.yaml")).filter((key) => key.includes(".")));
  const shown = async () =>
    (await page.locator("body").innerText()).split("\n").filter((text) => keys.has(text.trim()));
  for (const [language, story, more] of [
    ["en-EN", "Story", "More options"],
    ["vi-VI", "Câu chuyện", "Tùy chọn khác"],
  ] as const) {
    await openApp(page, `/donate-target/c1?language=${language}`);
    await expect(page.getByText(story, { exact: true })).toBeVisible();
    expect(await shown()).toEqual([]);
    await openApp(page, "/home");
    await page.getByRole("article").getByRole("button", { name: more }).first().click();
    await expect(page.getByRole("dialog")).toBeVisible();
    expect(await shown()).toEqual([]);
  }
});

test("one can sign in from another device, over plain http, until the page is loaded anew", async ({
  page,
  server,
}) => {
  // Leads here too, but browsers trust only the name "localhost".
  await openApp(page, server.url.replace("localhost", "0.0.0.0"));
  expect(await page.evaluate(() => isSecureContext)).toBe(false);
  await signIn(page, "lan", { allowsNotifications: false });
  await page.reload();
  await expect(page.getByRole("button", { name: "Đăng nhập" })).toBeVisible();
});
