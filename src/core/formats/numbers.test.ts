import { expect, test } from "vitest";
import { directionDistance, formatCount, formatNumber, formatNumberAsCurrency } from "./numbers.ts";

test("numbers have dots between groups, and none is 0", () => {
  expect([1234567, -1234.5, 100, 0, null].map(formatNumber)).toEqual(["1.234.567", "-1.234,5", "100", "0", "0"]);
});

test("large counts are short, and never more than there are", () => {
  const counts = [null, 999, 1000, 15_204, 999_999, 12_345_678, 2e9];
  expect(counts.map(formatCount)).toEqual(["0", "999", "1 N", "15,2 N", "999,9 N", "12,3 Tr", "2 T"]);
});

test("short amounts of money are written as a browser does", () => {
  const browser = new Intl.NumberFormat("vi-VN", { style: "currency", currency: "VND", notation: "compact" });
  const amounts = [
    0, 999, 1000, 15_204, 99_620, 999_400, 999_600, 9_949_000, 9_951_000, 12_345_678, 2e9, 486_123_456_789,
  ];
  expect(amounts.map(formatNumberAsCurrency)).toEqual(amounts.map((amount) => browser.format(amount)));
});

test("ways are told in metres below a kilometre", () => {
  expect([undefined, 0, 950.4, 999.6, 1000, 1500].map(directionDistance)).toEqual([
    "0 m",
    "0 m",
    "950 m",
    "1000 m",
    "1.00 km",
    "1.50 km",
  ]);
});
