import { expect, test } from "vitest";
import { BusinessException, NetworkException, ServerException } from "../../core/server/failures.ts";
import { errorScreenType } from "./errorScreenType.ts";

const offline = new NetworkException("", false);
const inTrouble = new ServerException("", false);
const refused = new BusinessException("", { code: 1, error_code: "not-found" }, false);

test.each([
  [[refused, inTrouble, offline], "NO_INTERNET"],
  [[refused, new Error("a fault in the app"), undefined], "SERVER_ERROR"],
  [[undefined, refused], "NOT_FOUND"],
  [[undefined], undefined],
])("of several failures, the one that explains most is told", (failures, type) => {
  expect(errorScreenType(...failures)).toBe(type);
});
