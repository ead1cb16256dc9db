import { afterEach, expect, test } from "vitest";
import { navigator } from "../../core/navigator.ts";
import { logoutLocal, setTokenInfo } from "../../core/session.ts";
import { reopenDonatingDonateTarget, setDonatingDonateTarget } from "./donatingDonateTarget.ts";

afterEach(logoutLocal);

const signIn = () => setTokenInfo({ access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" });

test("a campaign left for signing in opens again once, and never for the next person", async () => {
  const opened = () => navigator.snapshot().filter(({ route }) => route.name === "/donate_target_detail").length;
  setDonatingDonateTarget("6");
  reopenDonatingDonateTarget(); // home, without having signed in
  await signIn();
  reopenDonatingDonateTarget();
  expect(opened()).toBe(0);

  setDonatingDonateTarget("7");
  reopenDonatingDonateTarget();
  reopenDonatingDonateTarget();
  expect(opened()).toBe(1);

  setDonatingDonateTarget("8");
  await logoutLocal();
  await signIn();
  reopenDonatingDonateTarget();
  expect(opened()).toBe(1);
});
