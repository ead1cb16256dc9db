import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../schema.ts";
import { settings } from "../settings.ts";
import { BusinessException, NetworkException, OutdatedException, ServerException } from "./failures.ts";
import { http, path, prepareHttp } from "./http.ts";
import { getTokenInfo, logoutLocal, openSession, whenSignedOut } from "./session.ts";

const PROFILE = "/api/frontend/account/profile";
const Profile = s.object({ username: s.string });
const LIKE = "/api/frontend/post/p/like";

const dialogs = {
  rateLimit: vi.fn(),
  userDeleted: vi.fn(),
  signInEnded: vi.fn(),
};
const signedOut = vi.fn();
whenSignedOut(signedOut);
prepareHttp({ dialogs, deviceHeaders: async () => ({}) });

beforeEach(async () => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const secrets = new Map<string, string>();
  await openSession({
    read: async (key) => secrets.get(key),
    write: async (key, text) => void secrets.set(key, text),
    clear: async () => secrets.clear(),
  });
});

test("requests with an expired token share one renewal and are sent again", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const renew = vi.spyOn(world.sessions, "renew");
  world.sessions.expireAll();

  const profiles = await Promise.all([1, 2, 3].map(() => http.get(PROFILE, { answer: Profile })));

  expect(profiles).toEqual([1, 2, 3].map(() => ({ username: "lan" })));
  expect(renew).toHaveBeenCalledOnce();
  expect(getTokenInfo()?.refresh_token).not.toBe(renew.mock.calls[0]?.[0]);
});

test.each([400, 401])("a renewal refused by %d signs out once, however many requests wait for it", async (status) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.sessions.forgetAll();
  world.switches.faults.push({ path: "/authentication/refresh-token", status });

  const answers = await Promise.allSettled([1, 2, 3].map(() => http.get(PROFILE)));

  expect(answers.every((answer) => answer.status === "rejected")).toBe(true);
  expect(getTokenInfo()).toBeUndefined();
  expect(signedOut).toHaveBeenCalledOnce();
  expect(dialogs.signInEnded).toHaveBeenCalledOnce();
});

test("a renewal that fails for a moment signs nobody out, and the next request asks for it again", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.sessions.expireAll();
  world.switches.faults.push({ path: "/authentication/refresh-token", status: 503, times: 1 });

  await expect(http.get(PROFILE)).rejects.toBeInstanceOf(ServerException);
  expect(await http.get(PROFILE, { answer: Profile })).toEqual({ username: "lan" });
  expect(signedOut).not.toHaveBeenCalled();
});

test.each([
  ["the renewal", "/authentication/refresh-token"],
  ["the first answer", PROFILE],
])("a sign-out while %s is on its way: the request reaches nobody, and no token is stored", async (_, awaited) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.sessions.expireAll();
  world.switches.faults.push({ path: awaited, delay: 200 });

  const answer = http.get(PROFILE);
  setTimeout(() => void logoutLocal(), 100);

  await expect(answer).rejects.toBeInstanceOf(OutdatedException);
  expect(getTokenInfo()).toBeUndefined();
});

test("nobody waits for an answer any longer than their sign-in lasts", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  let answer = () => {};
  world.switches.faults.push({ path: PROFILE, until: new Promise<void>((resolve) => (answer = resolve)) });
  const asked = http.get(PROFILE);
  setTimeout(() => void logoutLocal(), 100);
  await expect(asked).rejects.toBeInstanceOf(OutdatedException);
  answer();
});

test("what the last person wanted to read is given up when they sign out, what they changed still arrives", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const signals: (AbortSignal | undefined)[] = [];
  let refuse = () => {};
  const refused = new Promise<Response>((resolve) => (refuse = () => resolve(new Response("", { status: 401 }))));
  const sent = vi.spyOn(globalThis, "fetch").mockImplementation((_, request) => {
    signals.push(request?.signal ?? undefined);
    return refused;
  });
  const asked = Promise.allSettled([http.get(PROFILE), http.put(LIKE)]);
  await vi.waitFor(() => expect(signals).toHaveLength(2));
  await logoutLocal();
  await asked;
  await signIn(world, "quan");
  sent.mockRestore();
  refuse();
  await http.get(PROFILE); // by then the refused change would have gone out again, as Quân's
  expect(signals.map((signal) => signal?.aborted)).toEqual([true, false]);
});

test("what somebody changed isn't sent for the next person, nor again when its answer got lost", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: LIKE, until, losesAnswer: true, times: 1 }];
  const sent = vi.spyOn(globalThis, "fetch");
  const body = vi.fn(() => ({}));
  const changes = [1, 2].map(() => http.put(LIKE, { body }).catch(() => {})); // one waits for the other
  await vi.waitFor(() => expect(world.switches.faults).toEqual([])); // it has arrived at the server
  await signIn(world, "quan");
  await Promise.all(changes);
  answer();
  await expect(sent.mock.results[0]!.value.then((lost: Response) => lost.text())).rejects.toThrow();
  await http.get(PROFILE);
  expect(sent.mock.calls.filter(([, request]) => request?.method === "PUT")).toHaveLength(1);
  expect(body).toHaveBeenCalledOnce();
});

test("a request that is stopped while the sign-in is renewed isn't sent again", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.sessions.expireAll();
  world.switches.faults.push({ path: "/authentication/refresh-token", delay: 200 });
  const stop = new AbortController();
  setTimeout(() => stop.abort(), 100);

  await expect(http.get(PROFILE, { signal: stop.signal })).rejects.toBeInstanceOf(NetworkException);
});

test("a form keeps its own type when it is sent again after a renewal", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.sessions.expireAll();
  const form = new FormData();
  form.append("note", "chào");
  form.append("file", new File(["ảnh"], "anh.jpg"));

  const Echo = s.object({ type: s.string, note: s.string, file: s.string });
  const echo = await http.post("/server/echo-form", { body: form, answer: Echo });

  expect(echo).toEqual({ type: expect.stringContaining("multipart/form-data; boundary="), note: "chào", file: "ảnh" });
});

const refused = { code: 1, error_code: "invalid-user-id" };
test.each([
  { status: 400, body: refused, kind: BusinessException },
  { status: 404, body: refused, kind: BusinessException },
  { status: 404, body: "<html>", kind: ServerException },
  { status: 400, body: { error: "?" }, kind: ServerException },
  { status: 422, body: refused, kind: ServerException },
  { status: 500, body: {}, kind: ServerException },
  { status: 503, body: {}, kind: ServerException, changeKind: NetworkException }, // it may be done
  { status: 429, body: {}, kind: ServerException, dialog: dialogs.rateLimit },
  {
    status: 400,
    body: { code: 1, error_code: "user-was-deleted", error_data: "Lan" },
    kind: BusinessException,
    dialog: dialogs.userDeleted,
  },
])("$status $body.error_code is a $kind.name", async ({ status, body, kind, changeKind = kind, dialog }) => {
  await using world = await startBackend();
  world.switches.faults.push({ path: LIKE, status, body });

  for (const [ask, expected] of [
    [() => http.put(LIKE), changeKind],
    [() => http.get(LIKE), kind],
  ] as const) {
    const failure = await ask().catch((reason: unknown) => reason);
    expect(failure).toBeInstanceOf(expected);
    expect(failure).toMatchObject({ told: dialog !== undefined });
  }
  if (dialog) expect(dialog).toHaveBeenCalledTimes(2);
});

const Count = s.lenient(s.object({ nbLike: s.int }));
const page = "<!doctype html><h1>Bảo trì</h1>";
test.each([
  { what: "a maintenance page", type: "text/html; charset=utf-8", body: page, unread: false, read: false },
  { what: "a text", type: "text/plain", body: "Bảo trì", unread: true, read: false },
  { what: "nothing", type: "text/html", body: "", unread: true, read: true },
])("200 with $what: done is what the server itself says", async ({ type, body, unread, read }) => {
  await using world = await startBackend();
  world.switches.faults.push({ path: "post/", type, body });

  for (const [options, isDone] of [
    [{}, unread],
    [{ answer: Count }, read],
  ] as const) {
    const answer = await http.put(LIKE, options).catch((failure: unknown) => failure);
    if (isDone) expect(answer).toBeUndefined();
    else expect(answer).toBeInstanceOf(ServerException);
  }
});

test("a 401 that stays after a renewal is a failure", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.switches.faults.push({ path: LIKE, status: 401 });
  await expect(http.put(LIKE)).rejects.toBeInstanceOf(ServerException);
});

test("a failure tells whether the server can't have done anything", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const like = () => http.put(LIKE);
  world.switches.faults.push({ path: LIKE, losesAnswer: true, times: 2 });
  await expect(like()).rejects.toMatchObject({ isLost: true });
  for (const isLost of [false, true]) {
    const lost = { path: LIKE, losesAnswer: true, times: 1 };
    world.switches.faults = [...(isLost ? [lost] : []), { path: LIKE, status: 500, times: 1 }];
    await expect(like()).rejects.toMatchObject({ isLost });
  }

  // Its body begins with what is there by now, which can't be read: before it is sent, or before it is sent again.
  for (const isSent of [false, true]) {
    world.switches.faults = [
      { path: LIKE, losesAnswer: true, times: 1 },
      { path: PROFILE, losesAnswer: true },
    ];
    let tries = 0;
    const body = () => (isSent && tries++ === 0 ? {} : http.get(PROFILE));
    await expect(http.put(LIKE, { body })).rejects.toMatchObject({ isLost: isSent });
  }
  world.switches.faults = [];

  world.sessions.expireAll();
  world.switches.faults.push({ path: "/authentication/refresh-token", losesAnswer: true, times: 1 });
  await expect(like()).rejects.toMatchObject({ isLost: false });
  await expect(http.put(LIKE, { signal: AbortSignal.abort() })).rejects.toMatchObject({ isLost: false });
  settings.api_server_url = "http://127.0.0.1:1";
  await expect(like()).rejects.toMatchObject({ isLost: true }); // as far as a browser tells
  vi.stubGlobal("navigator", { onLine: false });
  await expect(like()).rejects.toMatchObject({ isLost: false });
  vi.unstubAllGlobals();
});

test("an answer that doesn't decode is a failure, and names the field in the log", async () => {
  await using _world = await startBackend();
  const Answer = s.object({ config: s.object({ email: s.int }) });
  await expect(http.get("/api/frontend/common/config/v1", { answer: Answer })).rejects.toBeInstanceOf(ServerException);
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining("config.email is no whole number"));
});

test("a query key without a value goes out bare, and ids can't lead elsewhere", async () => {
  await using _world = await startBackend();
  const Query = s.object({ query: s.string });
  const { query } = await http.get("/server/echo-query", {
    query: { pageSize: 20, nextPageId: undefined, keyword: "bé & mẹ" },
    answer: Query,
  });
  expect(query).toBe("?pageSize=20&nextPageId&keyword=b%C3%A9%20%26%20m%E1%BA%B9");

  expect(path`/user/${"a/../b?c"}/v1`).toBe("/user/a%2F..%2Fb%3Fc/v1");
  for (const id of ["", " ", ".", ".."]) expect(() => path`/user/${id}/v1`).toThrow();
});
