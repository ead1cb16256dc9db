import { expect, test } from "vitest";
import { navigator } from "../../core/navigator.ts";
import { logoutLocal } from "../../core/session.ts";
import { reopenDonatingDonateTarget, setDonatingDonateTarget } from "./donatingDonateTarget.ts";

test("a campaign left for signing in opens again once, and never for the next person", async () => {
  const opened = () => navigator.snapshot().filter(({ route }) => route.name === "/donate_target_detail").length;
  setDonatingDonateTarget("7");
  reopenDonatingDonateTarget();
  reopenDonatingDonateTarget();
  expect(opened()).toBe(1);

  setDonatingDonateTarget("8");
  await logoutLocal();
  reopenDonatingDonateTarget();
  expect(opened()).toBe(1);
});
