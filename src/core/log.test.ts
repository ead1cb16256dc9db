import { expect, test, vi } from "vitest";
import { logError } from "./log.ts";

test("the log quotes nothing of an answer that doesn't parse", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  try {
    JSON.parse('{"access_token":s3cret}');
  } catch (failure) {
    logError("No answer", failure);
  }
  expect(warn).toHaveBeenCalledExactlyOnceWith("No answer: SyntaxError");
});
