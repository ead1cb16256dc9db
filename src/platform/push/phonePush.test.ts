import { beforeEach, expect, test, vi } from "vitest";

/** An iPhone that has just started. */
const phone = vi.hoisted(() => {
  const listeners = new Map<string, (event: unknown) => void>();
  const state = { hasAppleToken: false, token: "firebase" };
  const addListener = async (name: string, listener: (event: unknown) => void) => void listeners.set(name, listener);
  const checkPermissions = async () => ({ receive: "granted", display: "granted" });
  const getToken = async () => {
    if (!state.hasAppleToken) throw new Error("No APNS token specified");
    return { token: state.token };
  };
  const deleteToken = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    state.token = "next";
  };
  const FirebaseMessaging = { addListener, checkPermissions, getToken, deleteToken };
  return { listeners, state, FirebaseMessaging, schedule: vi.fn() };
});
vi.mock("../platform.ts", () => ({ platform: "ios", isPhone: true }));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => phone.FirebaseMessaging }));
vi.mock("@capacitor/local-notifications", () => ({
  LocalNotifications: {
    ...phone.FirebaseMessaging,
    schedule: phone.schedule,
    createChannel: () => Promise.reject(new Error("not available")), // as on Android 7
  },
}));

const push = await import("./phonePush.ts");

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test("an iPhone's token is there as soon as Apple has told its own", async () => {
  const token = push.token();
  await vi.waitUntil(() => phone.listeners.has("apnsTokenReceived"));
  phone.state.hasAppleToken = true;
  phone.listeners.get("apnsTokenReceived")!({ token: "apple" });
  expect(await token).toBe("firebase");
});

test("whoever signs in while the last one's token is being forgotten gets another", async () => {
  void push.forgetToken();
  expect(await push.token()).toBe("next");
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
  vi.doMock("../platform.ts", () => ({ platform: "android", isPhone: true }));
  vi.resetModules();
  const android = await import("./phonePush.ts");
  const received = vi.fn();
  await android.listen({ received, tapped: vi.fn() });
  phone.listeners.get("notificationReceived")!({ notification: { title: "Chào", body: "Lan", data: {} } });
  expect(received).toHaveBeenCalled();
  await vi.waitUntil(() => phone.schedule.mock.calls.length > 0);
  expect(phone.schedule).toHaveBeenCalledWith({
    notifications: [expect.objectContaining({ title: "Chào", isExactNotification: false })],
  });
});
