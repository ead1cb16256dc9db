import type { Page } from "@playwright/test";
import { expect, test } from "../app.ts";
import { becomePhone } from "../phoneShell.ts";

const calls = (page: Page, name: string) => page.evaluate((called) => shell.calls[called] ?? [], name);

/** What a service's page leads back with, once it has been opened for the nth time. */
async function leadBack(page: Page, nth: number, more: (state: string) => string): Promise<URLSearchParams> {
  await expect.poll(() => calls(page, "SignInPage.open")).toHaveLength(nth);
  const { url, redirectUrl } = (await calls(page, "SignInPage.open")).at(-1)!;
  const asked = new URL(String(url)).searchParams;
  expect(asked.get("redirect_uri")).toBe(redirectUrl);
  const address = `${String(redirectUrl)}${more(asked.get("state")!)}`;
  await page.evaluate((told) => shell.tell("SignInPage.open", { address: told }), address);
  return asked;
}

test("an Android phone signs in with Facebook by its library, and with Zalo by a code for the server", async ({
  page,
  world,
}) => {
  const token = world.vouchers.issue("FACEBOOK", "quan");
  await becomePhone(page, { late: ["Facebook.signIn", "SignInPage.open"] });
  await page.goto("/e2e/gallery.html?socialSignIn");
  const answer = page.getByRole("status");

  // Who taps again before Facebook's page shows is asked once.
  const facebook = page.getByRole("button", { name: "FACEBOOK" });
  await facebook.click();
  await facebook.click();
  await expect.poll(() => calls(page, "Facebook.signIn")).toEqual([{ appId: "12", clientToken: "abc" }]);
  await page.evaluate((given) => shell.tell("Facebook.signIn", { token: given }), token);
  await expect(answer).toHaveText("registered");

  await page.getByRole("button", { name: "ZALO" }).click();
  const code = world.vouchers.issue("ZALO", "tam");
  const asked = await leadBack(page, 1, (state) => `?code=${code}&state=${state}`);
  expect(asked.get("app_id")).toBe("34");
  await expect(answer).toHaveText("new: Hồ Thanh Tâm");

  await page.getByRole("button", { name: "Sign out" }).click();
  await expect.poll(() => calls(page, "Facebook.signOut")).toHaveLength(1);
});
