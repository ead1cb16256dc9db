import { afterEach, expect, test } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { logoutLocal, setTokenInfo } from "../../core/server/session.ts";
import { returnAfterLogin, takeDonatingDonateTarget } from "./donatingDonateTarget.ts";

afterEach(logoutLocal);

const signIn = () => setTokenInfo({ access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" });
const opened = () => navigator.snapshot().filter(({ route }) => route.name === "/donate_target_detail").length;

test("a campaign left for signing in opens again once, whatever an older main frame still does", async () => {
  const openForOlderFrame = takeDonatingDonateTarget();
  await returnAfterLogin("7", signIn);
  openForOlderFrame();
  expect(opened()).toBe(0);
  takeDonatingDonateTarget()();
  expect(opened()).toBe(1);
  takeDonatingDonateTarget()();
  expect(opened()).toBe(1);
});

test("it is forgotten by whoever declines to sign in, and never opens for the next person", async () => {
  const before = opened();
  await returnAfterLogin("7", async () => {});
  await signIn();
  takeDonatingDonateTarget()();

  await logoutLocal();
  await returnAfterLogin("8", signIn);
  await logoutLocal();
  await signIn();
  takeDonatingDonateTarget()();
  expect(opened()).toBe(before);
});
