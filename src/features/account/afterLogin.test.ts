import { afterEach, beforeEach, expect, test } from "vitest";
import { logoutLocal, setTokenInfo } from "../../core/server/session.ts";
import { goOnAfterLogin, returnAfterLogin } from "./afterLogin.ts";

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
