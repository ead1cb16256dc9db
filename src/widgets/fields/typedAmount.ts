import { digitsOnly, type InputFormatter } from "./useTypedText.ts";

/*
 * What banks and tables write behind a whole amount: 1.250.000,00 or 1,250,000.00, 1 250 000,00 or 1250000.00. Their mark
 * isn't the one between the thousands. Where it is, or where nothing but it is there, somebody has erased digits:
 * 1.250.00 was 1.250.000, and 10.00 was 10.000.
 */
const HUNDREDTHS = /(\d{4}|\d[.\s]\d{3}),\d\d?(?!\d)|(\d{4}|\d[,\s]\d{3})\.\d\d?(?!\d)/;

const withoutHundredths: InputFormatter = (text) => text.replace(HUNDREDTHS, "$1$2");

/** As people write amounts to each other: 500k, 1.500k, 1,5 triệu, 1tr5 or 1 triệu 500. */
const SHORT =
  /(?:^|[^\d.,])(\d{1,3}(?:[.,]\d{3})+|\d+)(?:[.,](\d\d?))?\s*(?:(k|nghìn|ngàn)|(?:tr|triệu)(?:\s+(\d{3}))?)(\d{1,3})?(?![\p{L}\d])/iu;

/** Whatever else was pasted with such an amount isn't part of it. */
function writtenOut(text: string): string {
  const [found, whole = "", tenths, thousands, hundreds, rest] = SHORT.exec(text) ?? [];
  return found === undefined ? text : whole + (tenths ?? hundreds ?? rest ?? "").padEnd(thousands ? 3 : 6, "0");
}

/** Leave the digits of an amount in whole đồng, however it is written. */
export const AMOUNT_FORMATTERS: readonly InputFormatter[] = [writtenOut, withoutHundredths, digitsOnly];

export const withoutLeadingZeros = (digits: string): string => digits.replace(/^0+(?=\d)/, "");

/**
 * The digits that stay in the field after an edit. Zeros whose first digit was erased wait for a new one: 5.000.000
 * becomes 7.000.000 by way of 000.000. Zeros that are typed in front mean nothing.
 */
export function keepWaitingZeros(before: string, typed: string): string {
  if (before.endsWith(typed)) return typed;
  const kept = typed.endsWith(before) ? before : "";
  return typed.slice(0, typed.length - kept.length).replace(/^0+/, "") + kept;
}
