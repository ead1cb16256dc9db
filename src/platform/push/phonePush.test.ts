import { beforeEach, expect, test, vi } from "vitest";

/** A phone that has just started: an iPhone, unless a test says otherwise. */
const phone = vi.hoisted(() => {
  const listeners = new Map<string, (event: unknown) => void>();
  const state = { platform: "ios", hasAppleToken: false, token: "firebase" };
  const addListener = async (name: string, listener: (event: unknown) => void) => void listeners.set(name, listener);
  const checkPermissions = async () => ({ display: "granted" });
  const getToken = async () => {
    if (!state.hasAppleToken) throw new Error("No APNS token specified");
    return { token: state.token };
  };
  const forget = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    state.token = "next";
  };
  /** On Android the plugin doesn't wait for it. */
  const deleteToken = async () => {
    const done = forget();
    if (state.platform === "ios") await done;
  };
  const FirebaseMessaging = { addListener, checkPermissions, getToken, deleteToken };
  return { listeners, state, plugins: { FirebaseMessaging, PushToken: { delete: forget } }, schedule: vi.fn() };
});
vi.mock("../platform.ts", () => ({ platform: "ios", isPhone: true }));
vi.mock("@capacitor/core", () => ({ registerPlugin: (name: keyof typeof phone.plugins) => phone.plugins[name] }));
vi.mock("@capacitor/local-notifications", () => ({
  LocalNotifications: {
    ...phone.plugins.FirebaseMessaging,
    schedule: phone.schedule,
    createChannel: () => Promise.reject(new Error("not available")), // as on Android 7
  },
}));

const push = await import("./phonePush.ts");

async function onAndroid(): Promise<typeof push> {
  phone.state.platform = "android";
  vi.doMock("../platform.ts", () => ({ platform: "android", isPhone: true }));
  vi.resetModules();
  return import("./phonePush.ts");
}

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  phone.state.platform = "ios";
});

test("an iPhone's token is there as soon as Apple has told its own", async () => {
  const token = push.token();
  await vi.waitUntil(() => phone.listeners.has("apnsTokenReceived"));
  phone.state.hasAppleToken = true;
  phone.listeners.get("apnsTokenReceived")!({ token: "apple" });
  expect(await token).toBe("firebase");
});

test.each(["ios", "android"])(
  "on %s, who signs in while the last one's token is being forgotten gets another",
  async (on) => {
    const service = on === "android" ? await onAndroid() : push;
    phone.state.token = "last";
    void service.forgetToken();
    expect(await service.token()).toBe("next");
  },
);

test("the tap that launched an iPhone's app counts once, however often it is told", async () => {
  const tapped = vi.fn();
  await push.listen({ received: vi.fn(), tapped });
  const tap = (message: string) => ({
    actionId: "tap",
    notification: { id: "likes", data: { "gcm.message_id": message, type: "GENERIC" } },
  });
  // A newer message has taken the place of the first one.
  for (const message of ["1", "1", "2"]) phone.listeners.get("notificationActionPerformed")!(tap(message));
  expect(tapped.mock.calls.map(([{ data }]) => data["gcm.message_id"])).toEqual(["1", "2"]);
});

test("an iPhone shows messages itself, also while the app is in use", async () => {
  const received = vi.fn();
  await push.listen({ received, tapped: vi.fn() });
  const data = { type: "GENERIC", aps: { alert: "Chào" } };
  phone.listeners.get("notificationReceived")!({ notification: { title: "Chào", body: "Lan", data } });
  expect(received).toHaveBeenCalledWith({ title: "Chào", body: "Lan", data: { type: "GENERIC" } });
  await new Promise((resolve) => setTimeout(resolve));
  expect(phone.schedule).not.toHaveBeenCalled();
});

test("Android shows a message while the app is in use, without asking for alarms, and also where it knows no channels", async () => {
  const android = await onAndroid();
  const received = vi.fn();
  await android.listen({ received, tapped: vi.fn() });
  phone.listeners.get("notificationReceived")!({ notification: { title: "Chào", body: "Lan", data: {} } });
  expect(received).toHaveBeenCalled();
  await vi.waitUntil(() => phone.schedule.mock.calls.length > 0);
  expect(phone.schedule).toHaveBeenCalledWith({
    notifications: [expect.objectContaining({ title: "Chào", isExactNotification: false })],
  });
});
