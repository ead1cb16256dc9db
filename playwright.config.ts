import { defineConfig } from "@playwright/test";
import { hasWebKit, systemBrowser } from "./scripts/install.js";

export default defineConfig({
  testDir: "e2e",
  testIgnore: hasWebKit() ? [] : "webkit.test.ts",
  outputDir: `${process.env.E2E_SITE ?? ".cache/e2e"}-results`,
  fullyParallel: true,
  workers: process.env.CI ? "75%" : 2,
  reporter: process.env.CI ? "dot" : "list",
  // Generous, since a busy machine is no fault of the app.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  retries: process.env.CI ? 1 : 0,
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: "vi-VN",
    // Not Vietnam's: a time that the app reads in the phone's own zone shows up as a wrong one.
    timezoneId: "Europe/Berlin",
    contextOptions: { reducedMotion: "reduce" },
    launchOptions: { executablePath: process.env.CHROMIUM ?? systemBrowser() },
    trace: "on-first-retry",
  },
});
