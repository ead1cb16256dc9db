import { beforeEach, expect, test, vi } from "vitest";
import { EVERYTHING } from "../../../../backend/notices/noticeSettings.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import type { PushPermission } from "../../../platform/push/push.ts";
import {
  notificationSettingProvider,
  receivesNotifications,
  type NotificationSettingStateNotifier,
} from "./NotificationSettingStateNotifier.ts";

/** An iPhone, whose user has been asked or not. */
const phone = vi.hoisted(() => ({
  permission: "authorized" as PushPermission,
  answer: "authorized" as PushPermission,
}));
const openAppSettings = vi.hoisted(() => vi.fn());
vi.mock("../../../platform/appSettings.ts", () => ({ openAppSettings }));
vi.mock("../../../platform/push/push.ts", async (original) => ({
  ...(await original<object>()),
  needsPushPermission: true,
  pushPermission: async () => phone.permission,
  requestPushPermission: async () => {
    if (phone.permission === "denied") return "permanentlyDenied";
    phone.permission = phone.answer;
    return phone.answer === "authorized" ? "granted" : "denied";
  },
  pushToken: async () => "this-phone",
}));

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  Object.assign(phone, { permission: "authorized", answer: "authorized" });
  openAppSettings.mockClear();
});

const CHOSEN = { ...EVERYTHING, notifyDonateTarget: false, notifyYourActivity: false };

async function openedBy(world: World): Promise<NotificationSettingStateNotifier> {
  await signIn(world, "quan");
  world.noticeSettings.set("2", CHOSEN);
  return notificationSettingProvider.read();
}

test("nothing is sent before the choices are read, nor one choice without the others", async () => {
  await using world = await startBackend();
  const model = await openedBy(world);
  world.switches.faults.push({ path: "notification/config", status: 500, times: 1 });
  phone.permission = "denied";
  await model.checkAllowNotification();
  await model.change("notifyYourAccount", false);
  expect(world.noticeSettings.get("2")).toEqual(CHOSEN);
  expect(model.state).toMatchObject({ setting: undefined, failure: expect.any(Error) });

  phone.permission = "authorized";
  await model.checkAllowNotification();
  await model.change("notifyYourAccount", false);
  expect(world.noticeSettings.get("2")).toEqual({ ...CHOSEN, notifyYourAccount: false });
  expect(model.state.setting).toEqual({ ...CHOSEN, notifyYourAccount: false });
});

test("choices show as the server has them, also another phone's and although the answer got lost", async () => {
  await using world = await startBackend();
  const model = await openedBy(world);
  await model.checkAllowNotification();
  world.switches.faults.push({ path: "notification/config", method: "POST", losesAnswer: true, times: 1 });
  await model.change("notifyYourAccount", false);
  await vi.waitFor(() => expect(model.state.setting).toEqual({ ...CHOSEN, notifyYourAccount: false }));

  world.noticeSettings.set("2", EVERYTHING);
  await model.change("notifyYourAccount", true);
  await vi.waitFor(() => expect(model.state.setting).toEqual(EVERYTHING));
});

test("the main switch follows the system's permission, and this device is registered as soon as it is given", async () => {
  await using world = await startBackend();
  const model = await openedBy(world);
  const isOn = () => world.noticeSettings.get("2")!.allowReceiveNotification;

  phone.permission = "denied";
  await model.checkAllowNotification();
  expect(world.noticeSettings.get("2")).toEqual({ ...CHOSEN, allowReceiveNotification: false });
  await model.handleChangeAllowReceiveNotification(true);
  expect(openAppSettings).toHaveBeenCalledOnce();
  expect([isOn(), receivesNotifications(model.state), world.devices.size]).toEqual([false, false, 0]);

  phone.permission = "authorized"; // in the system's settings
  await model.checkAllowNotification();
  expect(world.noticeSettings.get("2")).toEqual(CHOSEN);
  await vi.waitUntil(() => world.devices.get("this-phone") === "2");

  await model.handleChangeAllowReceiveNotification(false);
  await model.checkAllowNotification(); // back from anywhere else
  expect(isOn()).toBe(false);
});

test.each([
  ["denied", false],
  ["authorized", true],
] as const)("asked for the first time, the answer %s decides", async (answer, isOn) => {
  await using world = await startBackend();
  const model = await openedBy(world);
  Object.assign(phone, { permission: "not-determined", answer });
  await model.checkAllowNotification();
  await model.handleChangeAllowReceiveNotification(true);
  expect(world.noticeSettings.get("2")!.allowReceiveNotification).toBe(isOn);
  expect(receivesNotifications(model.state)).toBe(isOn);
  expect(openAppSettings).not.toHaveBeenCalled();

  // The system won't ask again.
  await model.handleChangeAllowReceiveNotification(true);
  await vi.waitUntil(() => world.devices.size === (isOn ? 1 : 0));
  expect(openAppSettings).toHaveBeenCalledTimes(isOn ? 0 : 1);
});
