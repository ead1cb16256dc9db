// Runs every check of the project.
import { findBrowser, installPackages, run } from "./install.js";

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
run("npx", "vite", "build", "--mode", "e2e", "--logLevel", "warn");
run("npx", "playwright", "test");
