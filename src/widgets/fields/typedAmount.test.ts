import { expect, test } from "vitest";
import { AMOUNT_FORMATTERS, keepWaitingZeros } from "./typedAmount.ts";

test.each([
  // as banks, tables and people write it
  ["2000000", "2000000"],
  ["2000000.00", "2000000"],
  ["2000000,00", "2000000"],
  ["2000000.0", "2000000"],
  ["1250.50", "1250"],
  ["1.250.000,00 VND", "1250000"],
  ["+1,250,000.00", "1250000"],
  ["1\u00a0250\u00a0000,00 ₫", "1250000"],
  ["1 250 000.00", "1250000"],
  ["VND 2,000,000", "2000000"],
  ["2.000.000đ", "2000000"],
  ["12 500 đ", "12500"],
  // as friends write it
  ["100k", "100000"],
  ["Mình góp 1.500K nhé", "1500000"],
  ["50 nghìn đồng", "50000"],
  ["1,5 triệu", "1500000"],
  ["2tr", "2000000"],
  ["1tr5", "1500000"],
  ["1 triệu 500 nghìn", "1500000"],
  ["100k, 2 lần", "100000"],
  // what erasing or typing leaves of grouped thousands
  ["10.00", "1000"],
  ["1.250.00", "125000"],
  ["1.0", "10"],
  ["2000.000", "2000000"], // its first point
  ["1.2345", "12345"],
  ["1.2534.567", "12534567"],
  ["", ""],
])("%j means %j đồng", (text, digits) => {
  expect(AMOUNT_FORMATTERS.reduce((rest, format) => format(rest), text)).toBe(digits);
});

test.each([
  ["the first digit is erased", "5000000", "000000", "000000"],
  ["and a new one typed", "000000", "7000000", "7000000"],
  ["or two", "7000000", "73000000", "73000000"],
  ["the first of several digits is erased", "5020000", "020000", "020000"],
  ["a zero is typed in front of waiting ones", "000000", "0000000", "000000"],
  ["a zero is typed in front of an amount", "12500", "012500", "12500"],
  ["the waiting zeros are erased", "000", "00", "00"],
  ["a digit is typed behind waiting zeros", "000000", "0000005", "5"],
  ["an amount begins with a zero", "", "0", ""],
  ["an amount with zeros in front is pasted", "", "0050000", "50000"],
])("when %s, %j and then %j leave %j", (_, before, typed, kept) => {
  expect(keepWaitingZeros(before, typed)).toBe(kept);
});
