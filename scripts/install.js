// Installs what is missing. Needs nothing but Node itself, so that every command works on a fresh clone.
import { spawnSync } from "node:child_process";
import { existsSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { homedir } from "node:os";
import { delimiter, join } from "node:path";

/** @param {string} command @param {string[]} args */
export function run(command, ...args) {
  const { status } = spawnSync(command, args, { stdio: "inherit", shell: process.platform === "win32" });
  if (status !== 0) throw new Error(`Failed: ${[command, ...args].join(" ")}`);
}

/** Installs the packages unless those of this very package-lock.json are there. */
export function installPackages() {
  const wanted = readFileSync("package-lock.json", "utf8");
  const stamp = "node_modules/.installed-lock.json";
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === wanted) return;
  console.log("Installing the packages…");
  run("npm", "ci", "--no-audit", "--no-fund", "--loglevel", "error");
  writeFileSync(stamp, wanted);
}

/** The browser that tests run in: the system's, else Playwright's own. Debian's is small and quickly installed. */
export async function findBrowser() {
  const known = systemBrowser();
  if (known) return known;
  const { chromium } = await import("@playwright/test");
  if (existsSync(chromium.executablePath())) return chromium.executablePath();
  console.log("Installing a browser for the tests…");
  try {
    installFromDebian("chromium-headless-shell");
    return systemBrowser();
  } catch {
    run("npx", "playwright", "install", "--with-deps", "chromium");
    return chromium.executablePath();
  }
}

/** Every phone has emoji, so the tests' texts have some, which take other room without their font. */
export function installEmoji() {
  const fonts = ["/usr/share/fonts", "/usr/local/share/fonts", join(homedir(), ".local/share/fonts")];
  const isThere = (/** @type {string} */ folder) =>
    existsSync(folder) && readdirSync(folder, { recursive: true }).some((file) => /emoji/i.test(String(file)));
  if (process.platform !== "linux" || fonts.some(isThere)) return;
  console.log("Installing emoji for the tests…");
  installFromDebian("fonts-noto-color-emoji");
}

/** @param {string[]} packages */
function installFromDebian(...packages) {
  if (!findCommand("apt-get")) throw new Error(`Please install what Debian calls ${packages.join(" and ")}.`);
  const asRoot = process.getuid?.() === 0 ? [] : ["sudo"];
  for (const step of [["update"], ["install", "-y", "--no-install-recommends", ...packages]]) {
    const [command = "", ...args] = [...asRoot, "apt-get", ...step];
    run(command, ...args);
  }
}

/** The one without a window first: it starts twice as fast. */
export function systemBrowser() {
  const names = ["chromium-headless-shell", "chromium", "chromium-browser", "google-chrome"];
  return names.map(findCommand).find(Boolean);
}

/** WebKit is the engine of every browser on an iPhone. Debian's can be steered, on a screen that is only pretended. */
export const hasWebKit = () => ["WebKitWebDriver", "Xvfb"].every(findCommand);

/** @param {string} name */
function findCommand(name) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return folders.map((folder) => join(folder, name)).find((file) => existsSync(file));
}
