import { expect, test } from "vitest";
import { checkGoHome } from "./mainMenu.ts";
import { navigator } from "./navigator.ts";

const names = () => navigator.snapshot().map(({ route }) => route.name);

test("leaving the only page leads to the main frame, leaving another one to what lies beneath", () => {
  navigator.restart(undefined, { name: "/login" });
  checkGoHome();
  expect(names()).toEqual(["/main_menu"]);

  navigator.open(undefined, { name: "/login" });
  checkGoHome();
  expect(names()).toEqual(["/main_menu"]);
});
