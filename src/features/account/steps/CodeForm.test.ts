/*
 * Checks that a one-time code is verified once at the server, whatever happens around it: several
 * sends at the same moment, or a failure of the step that follows. Both tests count the calls that
 * reach the server and those of `onVerified`.
 */
import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import { AuthClient } from "../AuthClient.ts";
import { CodeForm } from "./CodeForm.ts";

const email = "mai@example.com";

/**
 * The spy only watches, so the server still verifies the code. Leaving does nothing, as there is
 * no page.
 */
async function open(onVerified: () => void | Promise<void>) {
  const server = await startBackend();
  const { requestId } = await AuthClient.requestOtp(email, "REGISTER");
  const form = new CodeForm({ type: "REGISTER", email, requestId, onVerified }, () => {});
  const verify = vi.spyOn(server.codes, "verify");
  return { server, form, verify, code: server.mails.at(-1)!.code };
}

test("a verified code opens the next page once, however many keys send it", async () => {
  const onVerified = vi.fn();
  const { server, form, verify, code } = await open(onVerified);
  await using _server = server;
  form.change({ code });
  await Promise.all([form.complete(), form.next(), form.complete()]);
  // The code hasn't changed since it was sent, so this call has nothing to do.
  await form.complete();
  expect(onVerified).toHaveBeenCalledOnce();
  expect(verify).toHaveBeenCalledOnce();
});

test("when what the code was for fails, it is done again without the code", async () => {
  // Only the first call is refused with this; the second one succeeds.
  const refused = new BusinessException("x", { code: 1, error_code: "email-used" }, true);
  const onVerified = vi.fn().mockRejectedValueOnce(refused);
  const { server, form, verify, code } = await open(onVerified);
  await using _server = server;
  form.change({ code });
  await form.complete();
  // `complete` would pass over a code that was already sent, so trying again has to go through
  // `next`.
  await form.next();
  expect(onVerified).toHaveBeenCalledTimes(2);
  expect(verify).toHaveBeenCalledOnce();
});
