import type { AddressInfo } from "node:net";
import { serve, type HttpBindings } from "@hono/node-server";
import { serveStatic } from "@hono/node-server/serve-static";
import { test as base, type Page } from "@playwright/test";
import { Hono } from "hono";
import { createBackend } from "../backend/index.ts";
import type { World } from "../backend/world.ts";

export { expect } from "@playwright/test";

const SITE = process.env.E2E_SITE ?? ".cache/e2e";

interface Fixtures {
  /** What this test's own server knows, to change it or look into it. */
  world: World;
}

/** Chromium without a window says "denied" here whatever was granted, though it knows better elsewhere. */
async function repairNotificationPermission(): Promise<void> {
  const status = await navigator.permissions.query({ name: "notifications" });
  const permission = () => (status.state === "prompt" ? "default" : status.state);
  Object.defineProperty(Notification, "permission", { get: permission });
}

/** Each test has a server of its own, with fresh data. */
export const test = base.extend<Fixtures & { server: { world: World; url: string } }>({
  server: async ({}, use) => {
    const backend = createBackend();
    const site = new Hono<{ Bindings: HttpBindings }>()
      .all("/:area{api|authentication|server|sso}/*", (call) => backend.fetch(call.req.raw, call.env))
      .use(serveStatic({ root: SITE }))
      .get("*", serveStatic({ path: `${SITE}/index.html` }));
    const server = serve({ fetch: site.fetch, port: 0, hostname: "127.0.0.1" });
    await new Promise((resolve) => server.once("listening", resolve));
    await use({ world: backend.world, url: `http://localhost:${(server.address() as AddressInfo).port}` });
    server.close();
    if ("closeAllConnections" in server) server.closeAllConnections();
    backend.world.refuseMistakes();
  },
  world: ({ server }, use) => use(server.world),
  context: async ({ context }, use) => {
    await context.addInitScript(repairNotificationPermission);
    await use(context);
  },
  baseURL: ({ server }, use) => use(server.url),
});

/** Opens the app as somebody who has seen the introduction, and by a link, which needs no splash. */
export async function openApp(page: Page, address = "/home"): Promise<void> {
  await page.addInitScript(() => localStorage.setItem("viewedIntro", "true"));
  await page.goto(address);
}

/** Goes from the home page to the sign-in page, as a visitor does. */
export async function openLogin(page: Page): Promise<void> {
  await page.getByRole("button", { name: "Đăng nhập" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Đăng nhập hoặc đăng ký" }).click();
}

/** Signs in as one of the people of the stand-in server, from the home page. */
export async function signIn(page: Page, username: string, { allowsNotifications = true } = {}): Promise<void> {
  // Otherwise the app asks for them a moment later, over whatever the test is doing.
  if (allowsNotifications) await page.context().grantPermissions(["notifications"]);
  await openLogin(page);
  await giveLogin(page, username);
}

/** The same, on the sign-in page. */
export async function giveLogin(page: Page, username: string): Promise<void> {
  const login = page.locator('[data-route="/login"]'); // what lies beneath may have fields and buttons of these names
  await login.getByLabel("Email").fill(`${username}@example.com`);
  await login.getByLabel("Mật khẩu", { exact: true }).fill("matkhau123");
  await login.getByRole("button", { name: "Đăng nhập" }).click();
  await page.getByRole("navigation").waitFor();
}

/** Opens the account settings, from the main frame. */
export async function openSettings(page: Page): Promise<void> {
  await page.getByRole("navigation").getByRole("button", { name: "Cá nhân" }).click();
  await page.getByRole("button", { name: "Cài đặt tài khoản" }).click();
  await page.getByRole("button", { name: "Đăng xuất" }).waitFor();
}

/** Signs out, from the account settings. */
export async function signOut(page: Page): Promise<void> {
  await page.getByRole("button", { name: "Đăng xuất" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Đăng xuất" }).click();
}
