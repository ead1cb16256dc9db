import type { Page } from "@playwright/test";
import { expect, test } from "../app.ts";
import { becomePhone } from "../phoneShell.ts";
import { press, top } from "../steps.ts";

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

test("an iPhone signs in with Facebook by its page, and by its Apple account under the name that Apple has told once", async ({
  page,
  world,
}) => {
  await becomePhone(page, { platform: "ios", late: ["SignInPage.open"] });
  await page.goto("/e2e/gallery.html?socialSignIn");
  const answer = page.getByRole("status");

  const facebook = page.getByRole("button", { name: "FACEBOOK" });
  await facebook.click();
  const token = world.vouchers.issue("FACEBOOK", "quan");
  const asked = await leadBack(page, 1, (state) => `/?#access_token=${token}&expires_in=5000&state=${state}`);
  expect(Object.fromEntries(asked)).toMatchObject({ client_id: "12", redirect_uri: "fb12://authorize" });
  await expect(answer).toHaveText("registered");
  await facebook.click();
  await leadBack(page, 2, (state) => `/?error=access_denied&error_reason=user_denied&state=${state}#_=_`);
  await expect(answer).toHaveText("left");

  const signInWithApple = async (user: string, familyName: string, givenName: string) => {
    const account = { user, token: world.vouchers.issue("APPLE", "chau"), familyName, givenName };
    await page.evaluate((given) => Object.assign(shell.answers, { "AppleSignIn.signIn": given }), account);
    await page.getByRole("button", { name: "APPLE" }).click();
  };
  await signInWithApple("1", "Vũ", "Minh Châu");
  await expect(answer).toHaveText("new: Vũ Minh Châu");
  await signInWithApple("2", "", "");
  await expect(answer).toHaveText("new: null");
  await signInWithApple("1", "", "");
  await expect(answer).toHaveText("new: Vũ Minh Châu");
});

test("a phone offers no service that wouldn't know the app", async ({ page }) => {
  await becomePhone(page, { waiting: { "App.appUrlOpen": { url: "https://example.org/donate-target/c1" } } });
  await page.goto("/");
  await press(page, "Ủng hộ");
  await expect(top(page).getByRole("button", { name: "Tavrek" })).toBeVisible();
  await expect(top(page).getByRole("button", { name: /Facebook|Zalo/ })).toHaveCount(0);
});
