/*
 * Plays a registration that the server carries out but whose answer never arrives. The same
 * function is then tried with another password and with the first one, to show that only the first
 * opens the account.
 */
import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { NetworkException } from "../../../core/server/failures.ts";
import { AuthClient } from "../AuthClient.ts";
import { registering } from "./registering.ts";

/** The server does what it is asked next, but nobody hears of it. */
function loseNextAnswer(): void {
  // Taken before the spy stands in its place, so the request still goes to the real handler.
  const ask = globalThis.fetch;
  vi.spyOn(globalThis, "fetch").mockImplementationOnce(async (...request) => {
    // Awaited before the error is thrown, so the account exists by the time the caller sees a
    // failure.
    await ask(...request);
    throw new TypeError("Failed to fetch");
  });
}

test("who registers again because the answer was lost gets into the account that is there, with its password", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  const { requestId } = await AuthClient.requestOtp("mai@example.com", "REGISTER");
  await AuthClient.verifyOtp(requestId, world.mails.at(-1)!.code);
  const register = registering("mai@example.com", "Lò Thị Mai", requestId);

  loseNextAnswer();
  await expect(register("banlang2024")).rejects.toBeInstanceOf(NetworkException);
  await expect(register("banlang2025")).rejects.toMatchObject({ errorCode: "invalid-verification-request" });
  await expect(register("banlang2024")).resolves.toHaveProperty("access_token");
});
