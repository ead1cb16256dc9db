import { expect, test } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { getTokenInfo } from "../../../core/server/session.ts";
import { AuthClient } from "../AuthClient.ts";
import { ResetPasswordForm } from "./ResetPasswordForm.tsx";

test("a new password counts from then on, and whoever was signed in is signed out", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const email = "lan@example.com";
  const { requestId } = await AuthClient.requestOtp(email, "RESET_PASSWORD");
  await AuthClient.verifyOtp(requestId, world.mails.at(-1)!.code);

  const form = new ResetPasswordForm({ email, requestId });
  form.change({ password: "banlang2024", repeated: "banlang2042" });
  await form.reset();
  expect(form.state.errors).toHaveProperty("repeated");
  expect(getTokenInfo()).toBeDefined();

  form.change({ repeated: "banlang2024" });
  await form.reset();
  expect(getTokenInfo()).toBeUndefined();
  await expect(AuthClient.loginEmail(email, "banlang2024")).resolves.toHaveProperty("access_token");
});
