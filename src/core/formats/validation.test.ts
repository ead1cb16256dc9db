import { expect, test } from "vitest";
import {
  isNumber,
  isTextChanged,
  isValidEmail,
  isValidPassword,
  isValidPhone,
  isValidUsername,
  isValidVietnameseName,
  regexLink,
  regexPhoneSituation,
} from "./validation.ts";

const rules: [rule: string, holds: (text: string) => boolean, right: string[], wrong: string[]][] = [
  [
    "e-mail address",
    isValidEmail,
    ["lan@example.org", "lan.nguyen+quy@thu-1.example.org", '"Lan Nguyễn"@example.org', "lan@[10.0.0.1]"],
    ["", "lan", "lan@example", "lan@@example.org", "lan nguyen@example.org", "lan.@example.org", "lan@example.org "],
  ],
  ["password", isValidPassword, ["matkhau1", "mật-khẩu"], ["", "matkhau", "mat khau1", "matkhau1\u00A0"]],
  ["phone number", isValidPhone, ["0901234567"], ["", "901234567", "09012345678", "+84901234567", "0901234567\n"]],
  ["user name", isValidUsername, ["lan2", "7"], ["", "Lan", "lan_2", "lân", "lan 2"]],
  [
    "full name",
    isValidVietnameseName,
    ["Bình An", "NGUYỄN THỊ Ỹ", "Đặng Thuỳ Trâm 2", "Bình An".normalize("NFD")],
    ["", "Bình-An", "O'Hara", "Lan.", "Zoë", "Muñoz", "李"],
  ],
  ["number", isNumber, ["12.5", " 12.5 ", "-3", "1e6"], ["", " ", "12,5", "0x10", "1.250.000", "mười"]],
  [
    "phone number at a place in need",
    (text) => regexPhoneSituation.test(text),
    ["12345678", "123456789012"],
    ["1234567"],
  ],
  [
    "text with a link",
    (text) => regexLink.test(text),
    ["xem example.org nhé", "https://a.vn/b"],
    ["xem nhé", "xong. Tốt"],
  ],
];

test.each(rules)("what is a valid %s", (_rule, holds, right, wrong) => {
  expect(right.filter((text) => !holds(text))).toEqual([]);
  expect(wrong.filter((text) => holds(text))).toEqual([]);
});

test("an absent text and an empty one are no change", () => {
  expect([isTextChanged(null, ""), isTextChanged("", undefined), isTextChanged("a", "a")]).toEqual([
    false,
    false,
    false,
  ]);
  expect([isTextChanged(null, "a"), isTextChanged("a", ""), isTextChanged("a", "b")]).toEqual([true, true, true]);
});
