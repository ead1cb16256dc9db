import { expect, test } from "vitest";
import { getFileNameFromAddress, getFileNameFromPath } from "./files.ts";

test("a file's name is what follows the last slash", () => {
  expect(["/a/b.jpg", "b.jpg", "a/"].map(getFileNameFromPath)).toEqual(["b.jpg", "b.jpg", ""]);
});

test.each([
  ["https://a.vn/anh/b%C3%A9%20Lan.jpg?w=2", "bé Lan.jpg"],
  ["https://a.vn/anh/..%2F..%2Fshared_prefs%2Fapp.xml", "app.xml"],
  ["https://a.vn/anh/100%.jpg", "100%.jpg"],
  ["https://a.vn", ""],
])("the file of %s is called %s", (address, name) => {
  expect(getFileNameFromAddress(new URL(address))).toBe(name);
});
