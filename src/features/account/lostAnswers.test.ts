import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { prepareHttp } from "../../core/server/http.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import { tellSignInEnded } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { ask, showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { askToDeleteAccount } from "../settings/accountChanges.tsx";
import { AuthClient } from "./AuthClient.ts";
import { ChangePasswordForm } from "./changing/ChangePasswordForm.tsx";
import { addingEmail, changingEmail, changingUsername } from "./changing/loginChanges.ts";
import { lastLoginEmail } from "./lastLoginEmail.ts";
import type { OtpType } from "./records.ts";
import { ResetPasswordForm } from "./recovery/ResetPasswordForm.tsx";
import { registering } from "./register/registering.ts";
import { CodeForm } from "./steps/CodeForm.ts";

vi.mock(import("../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const LAN = "lan@example.com";
const MAI = "mai@example.com";
const OLD = "matkhau123";
const NEW = "banlang2024";

async function proven(world: World, email: string, type: OtpType) {
  const { requestId } = await AuthClient.requestOtp(email, type);
  await AuthClient.verifyOtp(requestId, world.mails.at(-1)!.code);
  return { email, requestId };
}

const isTold = (title: string) => vi.mocked(showGeneralDialog).mock.lastCall?.[0].title === t(title);
const succeeds = (work: Promise<unknown>) =>
  work.then(
    () => true,
    () => false,
  );

function changePassword(oldPassword: string): ChangePasswordForm {
  const form = new ChangePasswordForm(LAN);
  form.change({ oldPassword, newPassword: NEW, repeated: NEW });
  return form;
}

/** Gives what can be tried again, and says whether it was done as far as the user knows. */
type Begin = (world: World) => Promise<() => Promise<boolean>>;

const CHANGES: readonly [what: string, path: string, Begin, there: Record<string, unknown>][] = [
  [
    "a changed password",
    "account/email/change-password",
    async () => {
      const form = changePassword(OLD);
      return () => form.changePassword().then(() => isTold("change-password.success-title"));
    },
    { password: NEW },
  ],
  [
    "a password set by code",
    "account/email/reset-password",
    async (world) => {
      const form = new ResetPasswordForm(await proven(world, LAN, "RESET_PASSWORD"));
      form.change({ password: NEW, repeated: NEW });
      return () => form.reset().then(() => isTold("register.account-recovery-successful"));
    },
    { password: NEW },
  ],
  [
    "a new address",
    "account/email/update",
    async (world) => {
      const change = changingEmail(await proven(world, MAI, "UPDATE_EMAIL"));
      return () => succeeds(change());
    },
    { email: MAI },
  ],
  [
    "an added address",
    "account/email/link",
    async (world) => {
      Object.assign(world.person("lan")!, { email: null, password: null, logins: { ZALO: "lan" } });
      const add = addingEmail(await proven(world, MAI, "ADD_EMAIL"));
      return () => succeeds(add(NEW));
    },
    { email: MAI, password: NEW },
  ],
  [
    "another user name",
    "account/change-username",
    async () => {
      const change = changingUsername("banlang");
      return () => succeeds(change(OLD));
    },
    { username: "banlang" },
  ],
];

test.each(CHANGES)("%s counts at the next try when the answer got lost", async (_what, path, begin, there) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  const change = await begin(world);
  world.switches.faults = [
    { path, method: "POST", losesAnswer: true, times: 1 },
    { path: "account/profile", method: "GET", status: 500, times: 1 }, // nor can anybody look at once
  ];
  expect(await change()).toBe(false);
  expect(lan).toMatchObject(there);
  expect(await change()).toBe(true);
});

test.each(CHANGES.filter(([, path]) => !path.includes("password")))(
  "%s counts although the browser sent it twice, and the server has refused the second",
  async (_what, path, begin, there) => {
    await using world = await startBackend();
    await signIn(world, "lan");
    const lan = world.person("lan")!;
    const change = await begin(world);
    world.switches.faults = [{ path, method: "POST", arrivesTwice: true, times: 1 }];
    expect(await change()).toBe(true);
    expect(lan).toMatchObject(there);
  },
);

test("who registers again because the answer was lost gets into the account that is there, with its password", async () => {
  await using world = await startBackend();
  const { requestId } = await proven(world, MAI, "REGISTER");
  const register = registering(MAI, "Lò Thị Mai", requestId);
  world.switches.faults = [{ path: "account/email/register", losesAnswer: true, times: 1 }];
  await expect(register(NEW)).rejects.toThrow();
  await expect(register("banlang2025")).rejects.toMatchObject({ errorCode: "invalid-verification-request" });
  await expect(register(NEW)).resolves.toHaveProperty("access_token");
});

test("a code whose answer got lost has proved the address, unless it was wrong", async () => {
  await using world = await startBackend();
  const { requestId } = await AuthClient.requestOtp(MAI, "REGISTER");
  const onVerified = vi.fn();
  const form = new CodeForm({ type: "REGISTER", email: MAI, requestId, onVerified }, () => {});
  const right = world.mails.at(-1)!.code;
  const wrong = right === "111111" ? "222222" : "111111";
  for (const [code, times] of [
    [wrong, 0],
    [right, 1],
  ] as const) {
    form.change({ code });
    world.switches.faults = [{ path: "account/email/verify-otp", losesAnswer: true, times: 1 }];
    await form.next();
    expect(onVerified).not.toHaveBeenCalled();
    await form.next();
    expect(onVerified).toHaveBeenCalledTimes(times);
  }
});

test("an account is gone for its owner, too, when the answer to that got lost", async () => {
  await using world = await startBackend();
  const ignore = () => {};
  const dialogs = { noInternet: ignore, general: ignore, rateLimit: ignore, userDeleted: ignore };
  prepareHttp({ dialogs: { ...dialogs, signInEnded: tellSignInEnded }, deviceHeaders: async () => ({}) });
  await signIn(world, "lan");
  lastLoginEmail.set(LAN);
  vi.mocked(ask).mockResolvedValueOnce(true);
  world.switches.faults = [{ path: "user", method: "DELETE", losesAnswer: true, times: 1 }];
  await askToDeleteAccount();
  expect(world.person("lan")!.status).toBe("deleted");
  expect([getTokenInfo(), lastLoginEmail.get()]).toEqual([undefined, undefined]);
  expect(ask).toHaveBeenCalledOnce(); // and not whether to sign in again
});

test("who mistypes the old password after a lost try isn't locked out by the app's own sign-ins", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const wrongSignIn = vi.spyOn(world.passwordTries, "refuseWrong");
  const form = changePassword("matkhau12");
  world.switches.faults = [{ path: "account/email/change-password", losesAnswer: true, times: 1 }];
  for (let tries = 0; tries < 4; tries++) await form.changePassword();
  expect(form.state.errors).toHaveProperty("oldPassword");
  expect(wrongSignIn).toHaveBeenCalledOnce();
});
