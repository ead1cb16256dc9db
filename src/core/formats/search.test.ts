import { expect, test } from "vitest";
import { matchesSearch, removeAccents } from "./search.ts";

test("every Vietnamese letter loses its marks, composed or not", () => {
  const letters = "àáạảãâầấậẩẫăằắặẳẵ èéẹẻẽêềếệểễ ìíịỉĩ òóọỏõôồốộổỗơờớợởỡ ùúụủũưừứựửữ ỳýỵỷỹ đ";
  const plain = "aaaaaaaaaaaaaaaaa eeeeeeeeeee iiiii ooooooooooooooooo uuuuuuuuuuu yyyyy d";
  for (const form of ["NFC", "NFD"]) {
    expect(removeAccents(letters.normalize(form))).toBe(plain);
    expect(removeAccents(letters.toUpperCase().normalize(form))).toBe(plain.toUpperCase());
  }
  expect(removeAccents("Zoë, 한국 🌾")).toBe("Zoë, 한국 🌾");
});

test.each([
  ["Đà Nẵng", "da nang", true],
  ["Đà Nẵng", "ĐÀ", true],
  ["Đà Nẵng".normalize("NFD"), "nẵng", true],
  ["Hà Nội", "nội ", true],
  ["Hà Nội", "", true],
  ["Hà Nội", "hanoi", false],
  [undefined, "a", false],
])("%s is found by %j: %s", (text, keyword, found) => {
  expect(matchesSearch(text, keyword)).toBe(found);
});
