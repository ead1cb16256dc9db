import { expect, test, vi } from "vitest";
import * as s from "./schema.ts";
import { logoutLocal, openSession, setTokenInfo } from "./session.ts";
import { openPreferences, preference } from "./stores.ts";

const device = ["config", "lastLoginEmail", "viewedIntro", "locale"];
const person = ["profile", "feed", "allowNotification", "UserClickPopup", "popularUser"];

test("signing out leaves exactly what belongs to the device, also of what was still to be written", async () => {
  vi.useFakeTimers();
  const stored = new Map([...device, ...person].map((key) => [key, "1"]));
  await openPreferences({
    readAll: async () => Object.fromEntries(stored),
    write: async (key, text) => void stored.set(key, text),
    remove: async (key) => void stored.delete(key),
  });
  const secrets = new Map<string, string>();
  await openSession({
    read: async (key) => secrets.get(key),
    write: async (key, text) => void secrets.set(key, text),
    clear: async () => secrets.clear(),
  });
  await setTokenInfo({ access_token: "a", refresh_token: "r", expire_at: 0, token_type: "Bearer" });
  expect([...secrets.keys()]).toEqual(["tokenInfo"]);
  preference("feed", s.int, { later: true }).set(2);

  await logoutLocal();
  await vi.runAllTimersAsync();
  expect([...stored.keys()]).toEqual(device);
  expect(secrets.size).toBe(0);
  vi.useRealTimers();
});
