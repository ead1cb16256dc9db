import { expect, test } from "vitest";
import { BusinessException, NetworkException, ServerException } from "../../core/server/failures.ts";
import { errorScreenType } from "./errorScreenType.ts";

const offline = new NetworkException("", false);
const inTrouble = new ServerException("", false);
const refusal = (code: string) => new BusinessException("", { code: 1, error_code: code }, false);
const gone = refusal("invalid-post-id");

test.each([
  [[gone, inTrouble, offline], "NO_INTERNET"],
  [[gone, new Error("a fault in the app"), undefined], "SERVER_ERROR"],
  [[undefined, gone], "NOT_FOUND"],
  [[refusal("too-many-readers")], "SERVER_ERROR"], // may pass, unlike what is gone
  [[undefined], undefined],
])("of several failures, the one that explains most is told", (failures, type) => {
  expect(errorScreenType(...failures)).toBe(type);
});
