import { currentLocale } from "./texts.ts";

const grouped = new Intl.NumberFormat("vi-VN");

/** 1234567 as 1.234.567, in every language of the app. */
export function formatNumber(value: number | null | undefined): string {
  return grouped.format(value ?? 0);
}

/** A short amount of money in the user's language: 1,2 Tr ₫. */
export function formatNumberAsCurrency(value: number | null | undefined): string {
  if (value === null || value === undefined) return "0";
  return new Intl.NumberFormat(currentLocale() === "vi-VI" ? "vi-VN" : "en-US", {
    style: "currency",
    currency: "VND",
    notation: "compact",
  }).format(value);
}
