/*
 * Runs `AuthClient` against a backend that each test starts for itself and that `await using`
 * shuts down at the end, even after a failure. Codes are read from the mails the backend has kept,
 * and social vouchers are issued by it directly. Most tests follow one path: ask for a code, prove
 * it, then spend the request's id on the action it was meant for. Time limits are tested by moving
 * the date, and refusals are compared by their error codes.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { BusinessException, OutdatedException } from "../../core/server/failures.ts";
import { getTokenInfo, logoutLocal, setTokenInfo } from "../../core/server/session.ts";
import { UserClient } from "../profile/UserClient.ts";
import { AuthClient } from "./AuthClient.ts";

const MINUTE = 60_000;

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  // Only the date is faked: real timers go on, so requests can still finish. The date stands still
  // between calls of `pass`, which is why waits can be compared to the exact second.
  vi.useFakeTimers({ toFake: ["Date"] });
});
afterEach(() => void vi.useRealTimers());

const pass = (milliseconds: number) => vi.setSystemTime(Date.now() + milliseconds);

/** Why the server refuses; fails when it doesn't. */
async function refusal(request: Promise<unknown>): Promise<string> {
  // Success and failure both become a value, so an unexpected outcome shows up in the comparison
  // as "accepted" or as the failure's own text.
  const answer = await request.then(
    () => "accepted",
    (failure: unknown) => failure,
  );
  return answer instanceof BusinessException ? answer.errorCode : String(answer);
}

/**
 * Goes through the whole proof of an address and returns the request's id, which later calls take
 * as evidence. The code is taken from the latest mail, so nothing else may send one in between.
 */
async function verified(world: World, email: string, type: Parameters<typeof AuthClient.requestOtp>[1]) {
  const { requestId } = await AuthClient.requestOtp(email, type);
  await AuthClient.verifyOtp(requestId, world.mails.at(-1)!.code);
  return requestId;
}

// The address is asked for with capitals but mailed to, and registered, in small letters. A code
// can be verified only once. A password that is too weak leaves the proof intact, so the same id
// works for the next try; the successful registration then uses it up.
test("registering by e-mail uses its code up", async () => {
  await using world = await startBackend();
  const requestId = await verified(world, "Mai@Example.com", "REGISTER");
  expect(world.mails).toMatchObject([{ to: "mai@example.com" }]);
  expect(await refusal(AuthClient.verifyOtp(requestId, world.mails[0]!.code))).toBe("invalid-verification-request");

  const register = (password: string) => AuthClient.registerEmail("mai@example.com", "Lò Thị Mai", password, requestId);
  expect(await refusal(register("12345678"))).toBe("invalid-strong-password");
  // Stores the new tokens, so that the profile loaded next is that of the person who has just
  // registered.
  await setTokenInfo(await register("banlang2024"));
  const profile = await UserClient.loadUserProfile();
  expect(profile).toMatchObject({ fullname: "Lò Thị Mai", email: "mai@example.com", authenticationMethods: ["EMAIL"] });

  expect(await refusal(register("banlang2024"))).toBe("invalid-verification-request");
  expect(await refusal(AuthClient.requestOtp("mai@example.com", "REGISTER"))).toBe("email-used");
});

// The first refusal has the right purpose but another address, the second the right address but
// another purpose.
test("a proven address opens nothing else: no other address, no other purpose", async () => {
  await using world = await startBackend();
  const requestId = await verified(world, "lan@example.com", "RESET_PASSWORD");
  expect(await refusal(AuthClient.resetPassword(requestId, "quan@example.com", "banlang2024"))).toBe(
    "invalid-verification-request",
  );
  await signIn(world, "quan");
  expect(await refusal(AuthClient.updateEmail("lan@example.com", requestId))).toBe("invalid-verification-request");
});

// Four wrong codes are merely wrong and the fifth ends the request. Sending a new code in between
// doesn't set the count back, and after the end even the right code and a further resend are
// refused.
test("wrong codes are counted, and too many end the request", async () => {
  await using world = await startBackend();
  const { requestId } = await AuthClient.requestOtp("mai@example.com", "REGISTER");
  const wrong = () => refusal(AuthClient.verifyOtp(requestId, "wrong"));
  expect([await wrong(), await wrong(), await wrong(), await wrong()]).toEqual(Array(4).fill("invalid-otp"));
  await AuthClient.resendOtp(requestId); // a new code is no new start
  expect(await wrong()).toBe("verification-max-verify-otp");
  const { code } = world.mails.at(-1)!;
  expect(await refusal(AuthClient.verifyOtp(requestId, code))).toBe("verification-max-verify-otp");
  expect(await refusal(AuthClient.resendOtp(requestId))).toBe("verification-max-verify-otp");
});

// Two limits apply. After 6 minutes the code is too old, but its request lives on and can send
// another. At 36 minutes the request itself is over, although its address was proven in time.
test("codes run out, and so do their requests", async () => {
  await using world = await startBackend();
  const { requestId } = await AuthClient.requestOtp("lan@example.com", "RESET_PASSWORD");
  pass(6 * MINUTE);
  expect(await refusal(AuthClient.verifyOtp(requestId, world.mails[0]!.code))).toBe("timeout-otp");
  await AuthClient.resendOtp(requestId);
  await AuthClient.verifyOtp(requestId, world.mails[1]!.code);
  pass(30 * MINUTE);
  expect(await refusal(AuthClient.resetPassword(requestId, "lan@example.com", "banlang2024"))).toBe(
    "verification-request-expires",
  );
  expect(await refusal(AuthClient.resendOtp(requestId))).toBe("verification-request-expires");
});

test("a code that was on its way when its user signed out leads nowhere", async () => {
  await using world = await startBackend();
  const { requestId } = await AuthClient.requestOtp("moi@example.com", "UPDATE_EMAIL");
  for (const ask of [
    () => AuthClient.requestOtp("moi@example.com", "UPDATE_EMAIL"),
    () => AuthClient.verifyOtp(requestId, world.mails[0]!.code),
  ]) {
    // Each round signs in again, as the round before ended with signing out.
    await signIn(world, "lan");
    // Not awaited yet: the session has to end while the request is still on its way. The answer
    // then belongs to an earlier session and is rejected.
    const answer = ask();
    void logoutLocal();
    await expect(answer).rejects.toBeInstanceOf(OutdatedException);
  }
});

// There are two limits: one request resends its code three times, and an address gets five
// requests, the first at minute 0 and four at minute 1. The sixth is told to wait 540 seconds,
// what is left of ten minutes since the first.
test("nobody is flooded with codes", async () => {
  await using _world = await startBackend();
  const request = () => AuthClient.requestOtp("mai@example.com", "REGISTER");
  const { requestId } = await request();
  for (let count = 0; count < 3; count++) await AuthClient.resendOtp(requestId);
  expect(await refusal(AuthClient.resendOtp(requestId))).toBe("verification-max-resend-otp");

  pass(MINUTE);
  for (let count = 0; count < 4; count++) await request();
  await expect(request()).rejects.toMatchObject({ errorCode: "verification-max-send-otp", errorData: 9 * 60 });
  pass(9 * MINUTE);
  await request();
});

test("wrong passwords lock an address for some minutes, known or not", async () => {
  await using _world = await startBackend();
  for (const email of ["lan@example.com", "nobody@example.com"]) {
    // A refusal carries the number of failures so far. The fifth carries the seconds that the lock
    // lasts instead.
    for (const errorData of [1, 2, 3, 4])
      await expect(AuthClient.loginEmail(email, "?")).rejects.toMatchObject({ errorCode: "bad-credential", errorData });
    await expect(AuthClient.loginEmail(email, "?")).rejects.toMatchObject({
      errorCode: "max-authentication",
      errorData: 300,
    });
  }
  // Of the 300 seconds 60 are left, and until they are over the right password is refused too.
  pass(4 * MINUTE);
  await expect(AuthClient.loginEmail("lan@example.com", "matkhau123")).rejects.toMatchObject({ errorData: 60 });
  pass(MINUTE);
  await AuthClient.loginEmail("lan@example.com", "matkhau123");
});

test.each([
  ["khoa@example.com", "account-locked"],
  ["thuy@example.com", "user-was-deleted"],
  ["lan@", "invalid-email"],
])("%s can't sign in: %s", async (email, reason) => {
  await using _world = await startBackend();
  expect(await refusal(AuthClient.loginEmail(email, "matkhau123"))).toBe(reason);
});

test("a new password ends every sign-in with the old one", async () => {
  await using world = await startBackend();
  // A second sign-in made directly at the backend, as from another device; this client never holds
  // its token.
  const elsewhere = world.sessions.start(world.person("lan")!);
  const requestId = await verified(world, "lan@example.com", "RESET_PASSWORD");
  await AuthClient.resetPassword(requestId, "lan@example.com", "banlang2024");
  expect(world.sessions.personOf(elsewhere.access_token)).toBeUndefined();
  expect(await refusal(AuthClient.loginEmail("lan@example.com", "matkhau123"))).toBe("bad-credential");
  await AuthClient.loginEmail("lan@example.com", "banlang2024");
});

// The rows differ in what the social service tells: address and name, no name, no address, and an
// address that already belongs to an account.
test.each([
  { identity: "chau", email: "chau@example.com", fullname: "Vũ Minh Châu", emailExisted: false },
  { identity: "an", email: "an@example.com", fullname: null, emailExisted: false },
  { identity: "tam", email: null, fullname: "Hồ Thanh Tâm", emailExisted: false },
  { identity: "lan", email: "lan@example.com", fullname: "Nguyễn Thị Lan", emailExisted: true },
])("the social account $identity registers first", async ({ identity, ...known }) => {
  await using world = await startBackend();
  // Each login gets a voucher of its own, so the second one at the end stands for coming back
  // later.
  const login = () => AuthClient.loginSocial("ZALO", world.vouchers.issue("ZALO", identity), null);
  const { registered, registerData } = await login();
  expect({ registered, registerData }).toMatchObject({ registered: false, registerData: known });

  const { registerToken } = registerData!;
  // Where the service tells no name, one is given as if the user had typed it.
  const name = known.fullname ?? "Đinh Văn An";
  // A taken address can't be registered again, so another one has to be proven first. The refusal
  // doesn't use up `registerToken`, which serves for the second try.
  if (known.emailExisted) {
    expect(await refusal(AuthClient.registerSocial(registerToken, null, name, null))).toBe("email-used");
    const requestId = await verified(world, "moi@example.com", "REGISTER");
    await AuthClient.registerSocial(registerToken, "moi@example.com", name, requestId);
  } else await AuthClient.registerSocial(registerToken, null, name, null);
  expect(await login()).toMatchObject({ registered: true, access_token: expect.any(String) });
});

// The account begins with e-mail alone, which therefore can't be removed. Once Facebook is linked
// it can, and then Facebook is the one that has to stay. Coming back by e-mail takes a newly
// proven address and a password.
test("login methods come and go, but the last one stays", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const link = (identity: string) =>
    AuthClient.linkSocial("FACEBOOK", null, world.vouchers.issue("FACEBOOK", identity));
  expect(await refusal(AuthClient.unlinkEmail())).toBe("no-alternative-authentication-method");
  expect(await refusal(AuthClient.unlinkSocial("FACEBOOK"))).toBe("social-method-not-linked");
  expect(await refusal(link("quan"))).toBe("social-account-used");
  await link("lan");
  await AuthClient.unlinkEmail();
  expect(await refusal(AuthClient.unlinkSocial("FACEBOOK"))).toBe("no-alternative-authentication-method");

  const requestId = await verified(world, "lan@example.com", "ADD_EMAIL");
  await AuthClient.linkEmail("lan@example.com", "banlang2024", requestId);
  expect((await UserClient.loadUserProfile()).authenticationMethods).toEqual(["EMAIL", "FACEBOOK"]);
});

// The attempt with a wrong password doesn't count as a change, as the next one goes through. After
// that even a check of the name is refused.
test("a user name is changed once in a while, to one that nobody has", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await AuthClient.checkUsername("lan");
  expect(await refusal(AuthClient.checkUsername("nangam"))).toBe("username-used");
  expect(await refusal(AuthClient.changeUsername("lannguyen", "?"))).toBe("invalid-password");
  await AuthClient.changeUsername("lannguyen", "matkhau123");
  expect((await UserClient.loadUserProfile()).username).toBe("lannguyen");
  expect(await refusal(AuthClient.checkUsername("lannguyen"))).toBe("changed-username-recently");
});

test("a deleted account is signed out everywhere and leaves its address to others", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await AuthClient.deleteAccount();
  // The client still holds its token here, so the backend can be asked whether it leads to
  // anybody.
  expect(world.sessions.personOf(getTokenInfo()!.access_token)).toBeUndefined();
  expect(await refusal(AuthClient.loginEmail("lan@example.com", "matkhau123"))).toBe("user-was-deleted");
  // For an address in use this request would fail with "email-used"; that it goes through shows
  // the address is free again.
  await AuthClient.requestOtp("lan@example.com", "REGISTER");
});
