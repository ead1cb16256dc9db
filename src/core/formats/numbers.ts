import { currentLocale } from "../texts.ts";
import { groupDigits } from "./groupDigits.ts";

/** 1234567 as 1.234.567, in every language of the app. */
export function formatNumber(value: number | null | undefined): string {
  // Asking the browser for a number format takes longer than all else that the app does before its first page.
  const [whole, fraction] = (value ?? 0)
    .toFixed(3)
    .replace(/\.?0+$/, "")
    .split(".");
  return groupDigits(whole!) + (fraction ? `,${fraction}` : "");
}

/** From the largest on: what a short number is counted in. */
const UNITS = [
  [1e9, "T", "B"],
  [1e6, "Tr", "M"],
  [1e3, "N", "K"],
] as const;

/** How many there are of something, where there is little room: 15204 as 15,2 N or 15.2K. It never says too many. */
export function formatCount(value: number | null | undefined): string {
  const count = value ?? 0;
  const unit = UNITS.find(([size]) => count >= size);
  if (!unit) return String(count);
  const [size, vietnamese, english] = unit;
  const short = String(Math.floor(count / (size / 10)) / 10);
  return currentLocale() === "vi-VI" ? `${short.replace(".", ",")} ${vietnamese}` : short + english;
}

/** A short amount of money in the user's language, as browsers write it, who take long to get ready: 1,2 Tr ₫. */
export function formatNumberAsCurrency(value: number | null | undefined): string {
  if (value === null || value === undefined) return "0";
  const [size, vietnamese, english] = UNITS.find(([each]) => value >= each * 0.9995) ?? [1, "", ""];
  const count = value / size;
  const short = String(count < 9.95 ? Math.round(count * 10) / 10 : Math.round(count));
  if (currentLocale() === "en-EN") return `₫${short}${english}`;
  return [short.replace(".", ","), vietnamese, "₫"].filter(Boolean).join("\u00A0");
}

/** A way's length: 950 m, 1.50 km. */
export function directionDistance(metres: number | null | undefined): string {
  const length = metres ?? 0;
  return length >= 1000 ? `${(length / 1000).toFixed(2)} km` : `${Math.round(length)} m`;
}
