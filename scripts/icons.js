// Draws the phones' icons anew from public/icon.svg: node scripts/icons.js
import { mkdirSync, readFileSync } from "node:fs";
import { dirname } from "node:path";
import { chromium } from "@playwright/test";
import { findBrowser } from "./install.js";

const icon = readFileSync("public/icon.svg", "utf8");
const colour = /fill="(#\w+)"/.exec(icon)?.[1] ?? "white";

const browser = await chromium.launch({ executablePath: await findBrowser() });

/** @param {string} path @param {{ width: number, height?: number, background: string, content?: string }} picture */
async function draw(path, { width, height = width, background, content = icon }) {
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent(
    `<style>body { margin: 0; background: ${background} } svg { display: block }</style>${content}`,
  );
  mkdirSync(dirname(path), { recursive: true });
  await page.screenshot({ path, omitBackground: background === "transparent" });
  await page.close();
}

// Newer Androids put theirs together from drawable/ic_launcher_foreground.xml and a colour.
for (const [density, width] of Object.entries({ mdpi: 48, hdpi: 72, xhdpi: 96, xxhdpi: 144, xxxhdpi: 192 }))
  await draw(`android/app/src/main/res/mipmap-${density}/ic_launcher.png`, { width, background: "transparent" });

// iOS rounds the corners itself.
const assets = "ios/App/App/Assets.xcassets";
await draw(`${assets}/AppIcon.appiconset/AppIcon-512@2x.png`, { width: 1024, background: colour });
await draw(`${assets}/LaunchGradient.imageset/gradient.png`, {
  width: 8,
  height: 1024,
  background: "linear-gradient(#ff9432, #fa0000)",
  content: "",
});
await browser.close();
