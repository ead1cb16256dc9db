/*
 * Opens a campaign, presses the button to give, and compares the events that reached the server
 * with the campaign's public details. The server's own page must then list the wish to give as
 * well.
 */
import { expect, openApp, test } from "./app.ts";

test("the stand-in server lists what people look at and whether they want to give, but nothing of themselves", async ({
  page,
  world,
}) => {
  const campaign = world.content.campaigns[0]!;
  const { id, name, owner } = campaign;
  await openApp(page, `/donate-target/${id}`);
  await page.getByRole("button", { name: "Ủng hộ", exact: true }).click();

  const shown = {
    name,
    owner_user_name: owner.username,
    owner_user_fullname: owner.fullname,
    owner_user_id: owner.id,
    id,
  };
  // Polled, as events arrive after the click. Others may lie between, but an extra parameter in
  // one of these, such as a visitor's name, would fail the match.
  await expect
    .poll(() => world.events)
    .toEqual(
      expect.arrayContaining([
        { name: "screen_view", parameters: { screen_name: "/donate_target_detail" } },
        { name: "view_detail_donate_target", parameters: shown },
        { name: "want_donate", parameters: shown },
      ]),
    );
  await page.goto("/server/");
  await expect(page.getByRole("listitem").filter({ hasText: "want_donate" })).toContainText(name);
});
