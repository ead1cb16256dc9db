import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { openPreferences, preference } from "../preferences.ts";
import * as s from "../schema.ts";
import { http } from "./http.ts";
import {
  getTokenInfo,
  logoutLocal,
  openSession,
  setTokenInfo,
  whenSignInIsFound,
  type SecureStore,
} from "./session.ts";

const Profile = s.object({ username: s.string });
const device = ["config", "lastLoginEmail", "viewedIntro", "locale"];
const person = ["profile", "feed", "allowNotification", "UserClickPopup", "popularUser"];

const storeOf = (secrets: Map<string, string>): SecureStore => ({
  read: async (key) => secrets.get(key),
  write: async (key, text) => void secrets.set(key, text),
  clear: async () => secrets.clear(),
});

test("signing out leaves exactly what belongs to the device, also of what was still to be written", async () => {
  vi.useFakeTimers();
  const stored = new Map([...device, ...person].map((key) => [key, "1"]));
  await openPreferences({
    readAll: async () => Object.fromEntries(stored),
    write: async (key, text) => void stored.set(key, text),
    remove: async (key) => void stored.delete(key),
  });
  const secrets = new Map<string, string>();
  await openSession(storeOf(secrets));
  await setTokenInfo({ access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" });
  expect([...secrets.keys()]).toEqual(["tokenInfo"]);
  preference("feed", s.int, { later: true }).set(2);

  await logoutLocal();
  await vi.runAllTimersAsync();
  expect([...stored.keys()]).toEqual(device);
  expect(secrets.size).toBe(0);
  vi.useRealTimers();
});

test("who signs in where a token was lost finds nothing of its owner, and a visitor keeps what they have read", async () => {
  const stored = new Map([...device, ...person].map((key) => [key, "1"]));
  await openPreferences({
    readAll: async () => Object.fromEntries(stored),
    write: async (key, text) => void stored.set(key, text),
    remove: async (key) => void stored.delete(key),
  });
  const tokens = { access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" };
  await openSession(storeOf(new Map()));
  await setTokenInfo(tokens);
  expect([...stored.keys()]).toEqual([...device, ...person, "signedIn"]);

  await openSession(storeOf(new Map())); // the next start, without the token
  await setTokenInfo(tokens);
  expect([...stored.keys()]).toEqual([...device, "signedIn"]);
});

test("nobody is signed out because the device couldn't be read for a moment, and what a sign-out has left goes", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const stored = new Map<string, string>();
  const secrets = new Map<string, string>();
  const faults: string[] = [];
  const failing = (what: string) => {
    if (faults[0] === what) throw new Error(`${faults.shift()} is out of reach`);
  };
  const start = async () => {
    await openPreferences({
      readAll: async () => (failing("preferences"), Object.fromEntries(stored)),
      write: async (key, text) => void stored.set(key, text),
      remove: async (key) => void stored.delete(key),
    });
    const store = storeOf(secrets);
    await openSession({ ...store, read: async (key) => (failing("secrets"), store.read(key)) });
    await new Promise((resolve) => setTimeout(resolve));
    return getTokenInfo()?.access_token;
  };
  await start();
  await setTokenInfo({ access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" });

  faults.push("secrets");
  expect(await start()).toBe("a");
  faults.push("preferences");
  expect(await start()).toBeUndefined();
  expect(await start()).toBe("a");

  stored.delete("signedIn");
  stored.set("viewedIntro", "true");
  expect(await start()).toBeUndefined();
  expect(secrets.size).toBe(0);
});

test("a sign-in that the phone gives only later is found, unless somebody has signed in by then", async () => {
  vi.useFakeTimers();
  const stored = new Map([["signedIn", '"1"']]);
  await openPreferences({
    readAll: async () => Object.fromEntries(stored),
    write: async (key, text) => void stored.set(key, text),
    remove: async (key) => void stored.delete(key),
  });
  const tokens = { access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" };
  const found = vi.fn();
  whenSignInIsFound(found);
  const name = () => getTokenInfo()?.access_token;

  // An iPhone's key store says that nothing is there.
  const secrets = new Map<string, string>();
  await openSession(storeOf(secrets));
  await vi.advanceTimersByTimeAsync(2000);
  expect(name()).toBeUndefined();
  secrets.set("tokenInfo", JSON.stringify(tokens));
  await vi.advanceTimersByTimeAsync(2000);
  expect([name(), found.mock.calls.length]).toEqual(["a", 1]);

  secrets.clear();
  await openSession(storeOf(secrets));
  await setTokenInfo({ ...tokens, access_token: "next" });
  secrets.set("tokenInfo", JSON.stringify(tokens));
  await vi.advanceTimersByTimeAsync(60_000);
  expect([name(), found.mock.calls.length]).toEqual(["next", 1]);
  vi.useRealTimers();
});

test("the sign-in of another browser tab is taken over when it is renewed there, and left alone when it isn't this one's", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const stored = new Map<string, string>();
  await openPreferences({
    readAll: async () => Object.fromEntries(stored),
    readNow: (key) => stored.get(key) ?? null,
    write: async (key, text) => void stored.set(key, text),
    remove: async (key) => void stored.delete(key),
  });
  const secrets = new Map<string, string>();
  await openSession(storeOf(secrets));
  const lan = world.sessions.start(world.person("lan")!);
  await setTokenInfo(lan);
  const username = async () => (await http.get("/api/frontend/account/profile", { answer: Profile })).username;

  const renewed = world.sessions.renew(lan.refresh_token)!;
  secrets.set("tokenInfo", JSON.stringify({ ...renewed, expire_at: renewed.expire_at + 1 }));
  world.sessions.expireAll();
  expect(await username()).toBe("lan");

  stored.set("signedIn", JSON.stringify("the next one"));
  stored.set("profile", "the next person's");
  secrets.set("tokenInfo", JSON.stringify(world.sessions.start(world.person("quan")!)));
  const next = [new Map(stored), new Map(secrets)];
  world.sessions.forgetAll();
  await expect(username()).rejects.toThrow();
  await new Promise((resolve) => setTimeout(resolve));
  expect([stored, secrets]).toEqual(next);
});
