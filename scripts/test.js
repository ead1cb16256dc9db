// Runs every check of the project.
import { findBrowser, hasWebKit, installEmoji, installPackages, run } from "./install.js";

process.on("uncaughtException", ({ message }) => {
  console.error(message);
  process.exit(1);
});

installPackages();
run("npx", "tsc");
run("npx", "oxlint", "--type-aware", "--deny-warnings");
run("npx", "oxfmt", "--check");
run("node", "scripts/check-translations.js");
run("npx", "vitest", "run");

process.env.CHROMIUM = await findBrowser();
installEmoji();
run("npx", "vite", "build", "--mode", "e2e", "--logLevel", "warn");
if (!hasWebKit()) console.log("Not tried in the iPhone's engine: that needs Debian's webkit2gtk-driver and xvfb.");
run("npx", "playwright", "test");
