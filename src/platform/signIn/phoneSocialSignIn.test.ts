import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../../core/schema.ts";
import { http, prepareHttp } from "../../core/server/http.ts";
import { settings } from "../../core/settings.ts";

/** An iPhone on which people sign in with Zalo. */
const phone = vi.hoisted(() => ({
  token: "",
  code: "",
  SocialLogin: {
    initialize: async () => {},
    login: async () => ({ provider: "oauth2", result: { accessToken: { token: phone.token } } }),
  },
  SignInPage: {
    open: async ({ url, redirectUrl }: { url: string; redirectUrl: string }) => {
      const state = new URL(url).searchParams.get("state");
      return { address: `${redirectUrl}?code=${phone.code}&state=${state}` };
    },
  },
}));
vi.mock("../platform.ts", () => ({ platform: "ios", isPhone: true }));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => phone.SignInPage }));
vi.mock("@capgo/capacitor-social-login", () => ({ SocialLogin: phone.SocialLogin }));

const { phoneSocialServices } = await import("./phoneSocialSignIn.ts");

test("an iPhone signs in with Zalo's token, and links Zalo by a code", async () => {
  await using world = await startBackend();
  const dialogs = {
    noInternet: vi.fn(),
    general: vi.fn(),
    rateLimit: vi.fn(),
    userDeleted: vi.fn(),
    signInEnded: vi.fn(),
  };
  prepareHttp({ dialogs, deviceHeaders: async () => ({ "X-APP-PLATFORM": "ios" }) });
  const redirect_url = "vn.quenara2.app://zalo";
  const address = "https://zalo.example.org";
  settings.zalo = { app_id: "34", authorization_url: address, token_url: address, redirect_url };
  phone.token = world.vouchers.issue("ZALO", "quan");
  phone.code = world.vouchers.issue("ZALO", "tam");

  const body = { provider: "ZALO", ...(await phoneSocialServices.signInWithZalo()) };
  const answer = s.object({ registered: s.boolean });
  expect(await http.post("/api/frontend/account/social/login", { body, answer })).toEqual({ registered: true });

  await signIn(world, "lan");
  const { code, token } = (await phoneSocialServices.linkZalo())!;
  await http.post("/api/frontend/account/social/link", { body: { provider: "ZALO", code, token } });
  expect(world.person("lan")!.logins.ZALO).toBe("tam");
});
