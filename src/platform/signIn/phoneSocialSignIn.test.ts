import { createHash } from "node:crypto";
import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../../core/schema.ts";
import { http, prepareHttp } from "../../core/server/http.ts";
import { settings } from "../../core/settings.ts";

/** An iPhone on which people sign in with Zalo, which gives the token only to whoever has asked for the code. */
const phone = vi.hoisted(() => ({
  token: "",
  code: "",
  challenge: "",
}));
const SignInPage = {
  open: async ({ url, redirectUrl }: { url: string; redirectUrl: string }) => {
    const asked = new URL(url).searchParams;
    phone.challenge = asked.get("code_challenge") ?? "";
    return { address: `${redirectUrl}?code=${phone.code}&state=${asked.get("state")}` };
  },
};

/** Zalo's own server. */
function giveToken(sent: string): Response {
  const { code_verifier = "", ...asked } = Object.fromEntries(new URLSearchParams(sent));
  expect(asked).toEqual({ app_id: "34", code: phone.code, grant_type: "authorization_code" });
  const isAsker = createHash("sha256").update(code_verifier).digest("base64url") === phone.challenge;
  return Response.json(isAsker ? { access_token: phone.token, expires_in: "90000" } : { error: -14004 });
}

const ask = fetch;
vi.stubGlobal("fetch", (url: string, options: RequestInit) =>
  url === TOKENS ? giveToken(options.body as string) : ask(url, options),
);
vi.mock("../platform.ts", () => ({ platform: "ios", isPhone: true }));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => SignInPage }));

const TOKENS = "https://zalo.example.org/token";
const { phoneSocialServices } = await import("./phoneSocialSignIn.ts");

test("an iPhone signs in with Zalo's token, or by a code where Zalo has none for phones, and links Zalo by a code", async () => {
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
  const zalo = { app_id: "34", authorization_url: "https://zalo.example.org/permission", redirect_url };
  settings.zalo = { ...zalo, token_url: TOKENS };
  phone.token = world.vouchers.issue("ZALO", "quan");
  phone.code = world.vouchers.issue("ZALO", "tam");

  const login = async () => {
    const body = { provider: "ZALO", ...(await phoneSocialServices.signInWithZalo()) };
    return http.post("/api/frontend/account/social/login", { body, answer: s.object({ registered: s.boolean }) });
  };
  expect(await login()).toEqual({ registered: true });
  settings.zalo = zalo;
  expect(await login()).toEqual({ registered: false });

  await signIn(world, "lan");
  const { code, token } = (await phoneSocialServices.linkZalo())!;
  await http.post("/api/frontend/account/social/link", { body: { provider: "ZALO", code, token } });
  expect(world.person("lan")!.logins.ZALO).toBe("tam");
});
