/*
 * Checks the two ways in which an outside sign-in hands over its result, without the app around
 * it. The first test reads the outcome of popups from a status on a gallery page: a new person, a
 * registered one, or nobody. The second frames the bank's page itself and looks up the token it
 * posts in the server's data.
 */
import { expect, test } from "../app.ts";

test("a service's page hands over who signs in, or nothing when it is closed", async ({ page }) => {
  await page.goto("/e2e/gallery.html?socialSignIn");
  const answer = page.getByRole("status");
  const ask = async (service: string) => {
    const opening = page.waitForEvent("popup");
    await page.getByRole("button", { name: service }).click();
    return opening;
  };

  // Neighbouring rows expect different texts, so an answer left from the row before can't pass for
  // the new one.
  for (const [service, account, expected] of [
    ["APPLE", "Vũ Minh Châu", "new: Vũ Minh Châu"],
    ["APPLE", "không cho biết tên", "new: null"],
    ["ZALO", "Hồ Thanh Tâm", "new: Hồ Thanh Tâm"],
    ["FACEBOOK", "Trần Minh Quân", "registered"],
  ] as const) {
    const popup = await ask(service);
    // Requested before the click that closes the window, so the event can't be missed.
    const closed = popup.waitForEvent("close");
    await popup.getByRole("button", { name: account }).click();
    await closed;
    await expect(answer).toHaveText(expected);
  }

  await (await ask("ZALO")).close();
  await expect(answer).toHaveText("left");

  // Facebook remembers its user, until the sign-out.
  await page.getByRole("button", { name: "FACEBOOK" }).click();
  // No account is chosen this time, and the status has to leave "left" by itself.
  await expect(answer).toHaveText("registered");
  await page.getByRole("button", { name: "Sign out" }).click();
  await (await ask("FACEBOOK")).close();
  await expect(answer).toHaveText("left");
});

test("the bank's page hands its token to the page that frames it", async ({ page, world }) => {
  await page.goto("/e2e/gallery.html");
  // Not awaited yet: the promise settles only after the click below, so waiting here would hang.
  const token = page.evaluate(
    () =>
      new Promise<string>((resolve) => {
        addEventListener("message", ({ data }) => resolve(data.token));
        const frame = document.createElement("iframe");
        // Scripts alone are allowed, which gives the frame an opaque origin; posting a message
        // still works from there.
        frame.sandbox.add("allow-scripts");
        frame.src = "/sso/login?language=vi&tranType=retail&partnerId=LOYALTY";
        document.body.replaceChildren(frame);
      }),
  );
  await page.frameLocator("iframe").getByRole("button", { name: "Trần Minh Quân" }).click();
  expect(world.vouchers.read("TAVREK", await token)?.identity.id).toBe("quan");
});
