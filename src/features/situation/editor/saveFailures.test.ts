import { expect, test, vi } from "vitest";
import { openMainMenu } from "../../../core/navigation/mainMenu.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { NetworkException, ServerException } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { tellSignInEnded } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { tellSaveFailure } from "./saveFailures.tsx";

vi.mock(import("../../../widgets/dialogs/messages.tsx"));

test("who has gone on to a post reads that a report from before wasn't sent, and isn't asked to leave the post", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  openMainMenu();
  const editor = navigator.open(undefined);
  await tellSaveFailure(new NetworkException("", false), undefined, editor);
  expect(navigator.snapshot().at(-1)!.element).toHaveProperty("props.title", t("situation.title-create-error"));
  const post = navigator.open(undefined);
  await tellSaveFailure(new NetworkException("", false), undefined, editor);
  expect(navigator.top).toBe(post);
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.earlier-may-have-failed"));
});

test("whose changes may have been saved doesn't read that they weren't", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  openMainMenu();
  await tellSaveFailure(new ServerException("", false, true), "s1");
  expect(navigator.snapshot().at(-1)!.element).toHaveProperty("props.title", t("error.err-happen-title"));
});

test("whose sign-in runs out while they read that a report wasn't saved hears of that as well", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  openMainMenu();
  navigator.open(undefined);
  await tellSaveFailure(new NetworkException("", false), undefined);
  expect(navigator.top?.kind).toBe("dialog");

  openMainMenu(); // as whoever is signed out sees it
  tellSignInEnded();
  await new Promise((done) => setTimeout(done)); // until the first dialog's work has gone on
  expect(navigator.top?.kind).toBe("dialog");
});
