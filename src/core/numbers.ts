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

/** The digits of a written amount: 1.250.000 VND as 1250000. */
export function replaceCurrencyFormat(text: string): string {
  return text.replace(/\D/g, "");
}

/** An amount while it is being typed, in groups: 1250000 as 1.250.000. */
export function formatMoney(text: string): string {
  return text.length < 3 ? text : replaceCurrencyFormat(text).replace(/\B(?=(\d{3})+$)/g, ".");
}

/** A way's length: 950 m, 1.50 km. */
export function directionDistance(metres: number | null | undefined): string {
  const length = metres ?? 0;
  return length >= 1000 ? `${(length / 1000).toFixed(2)} km` : `${Math.round(length)} m`;
}
