import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { logoutLocal, setTokenInfo } from "../../core/server/session.ts";
import { listenToPush } from "./push.ts";

test("a message reaches whoever is signed in now, and nobody else", async () => {
  await using world = await startBackend();
  const person = (name: string) => world.person(name)!;
  const listensFor = (name: string) => (world.listeners.get(person(name).id)?.size ?? 0) > 0;
  const received = vi.fn();
  await listenToPush({ received, tapped: vi.fn() });

  await setTokenInfo(world.sessions.start(person("lan")));
  await vi.waitUntil(() => listensFor("lan"));
  world.notify(person("lan").id, { type: "GENERIC", note: "Chào Lan\n\nKhỏe không?" });
  await vi.waitUntil(() => received.mock.calls.length > 0);
  expect(received).toHaveBeenLastCalledWith({
    data: { type: "GENERIC", note: "Chào Lan\n\nKhỏe không?", notificationId: expect.any(String) },
  });

  const other = world.people.find((each) => each.username !== "lan")!;
  await setTokenInfo(world.sessions.start(other));
  await vi.waitUntil(() => listensFor(other.username));
  expect(listensFor("lan")).toBe(false);

  await logoutLocal();
  await vi.waitUntil(() => !listensFor(other.username));
});

test.each([
  ["development", { type: "GENERIC" }],
  ["e2e", { type: "GENERIC" }],
  ["production", undefined],
])("in a build for %s, a browser starts with the message %o, and only then has a token", async (mode, data) => {
  vi.stubEnv("MODE", mode);
  vi.stubGlobal("location", new URL('http://localhost/?message={"type":"GENERIC"}'));
  vi.stubGlobal("history", { replaceState: () => {} });
  vi.resetModules();
  const { pushToken, takeLaunchMessage } = await import("./push.ts");
  expect((await takeLaunchMessage())?.data).toEqual(data);
  expect(await pushToken()).toBe(data && "browser");
});
