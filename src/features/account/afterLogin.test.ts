import { afterEach, beforeEach, expect, test } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { logoutLocal, setTokenInfo } from "../../core/server/session.ts";
import { goOnAfterLogin, returnAfterLogin } from "./afterLogin.ts";
import { startAtLogin } from "./toLogin.ts";

let opened: string[];
beforeEach(() => (opened = []));
afterEach(logoutLocal);

const signIn = () => setTokenInfo({ access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" });
const decline = async () => {};
const open = (page: string) => () => opened.push(page);

test("a page left for signing in opens again once, whatever an older main frame still does", async () => {
  await returnAfterLogin(open("campaign"), async () => {
    goOnAfterLogin();
    await signIn();
  });
  expect(opened).toEqual([]);
  goOnAfterLogin();
  goOnAfterLogin();
  expect(opened).toEqual(["campaign"]);
});

test("it is forgotten by whoever declines to sign in, and never opens for the next person", async () => {
  await returnAfterLogin(open("campaign"), decline);
  await signIn();
  goOnAfterLogin();

  await logoutLocal();
  await returnAfterLogin(open("campaign"), signIn);
  await logoutLocal();
  await signIn();
  goOnAfterLogin();
  expect(opened).toEqual([]);
});

test("of several pages only the newest opens, unless one declined to sign in for that", async () => {
  await returnAfterLogin(open("campaign"), () => returnAfterLogin(open("person"), signIn));
  goOnAfterLogin();
  await logoutLocal();
  await returnAfterLogin(open("campaign"), async () => {
    await returnAfterLogin(open("person"), decline);
    await signIn();
  });
  goOnAfterLogin();
  expect(opened).toEqual(["person", "campaign"]);
});

test("it also waits for who has to begin anew with the sign-in page, as after a forgotten password", async () => {
  for (const signsIn of [false, true]) {
    const way = returnAfterLogin(open(`campaign ${signsIn}`), () => navigator.open(null).result);
    startAtLogin("lan@example.com");
    await way;
    if (signsIn) await signIn();
    await new Promise((left) => {
      void navigator.top?.result.then(left);
      navigator.restart(null);
    });
    if (!signsIn) await signIn();
    goOnAfterLogin();
    await logoutLocal();
  }
  expect(opened).toEqual(["campaign true"]);
});
