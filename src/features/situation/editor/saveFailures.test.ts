import { expect, test, vi } from "vitest";
import { openMainMenu } from "../../../core/navigation/mainMenu.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { NetworkException } from "../../../core/server/failures.ts";
import { tellSignInEnded } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { tellSaveFailure } from "./saveFailures.tsx";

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
