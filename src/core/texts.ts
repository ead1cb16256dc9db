import vietnamese from "../assets/translations/vi-VI.yaml?start";
import { groupDigits } from "./formats/groupDigits.ts";
import { isolated } from "./formats/isolated.ts";
import { logError } from "./log.ts";
import { preference } from "./preferences.ts";
import * as s from "./schema.ts";
import { waitToStartAgain } from "./startAgain.ts";

const locales = ["vi-VI", "en-EN"] as const;
export type Locale = (typeof locales)[number];

export const isLocale = (text: unknown): text is Locale => locales.includes(text as Locale);

const chosenLocale = preference("locale", s.oneOf(locales));

let texts = vietnamese;
let locale: Locale = "vi-VI";

/** Takes the language that was chosen last, Vietnamese at first. A language holds for the whole run. */
export async function loadTexts(chosen?: Locale): Promise<void> {
  if (chosen) chosenLocale.set(chosen);
  [locale, texts] = ["vi-VI", vietnamese];
  if (chosenLocale.get() === "en-EN") {
    try {
      texts = (await import("../assets/translations/en-EN.yaml?start")).default;
      locale = "en-EN";
    } catch (failure) {
      logError("The English texts didn't arrive", failure);
      await waitToStartAgain();
    }
  }
  globalThis.document?.documentElement.setAttribute("lang", locale.slice(0, 2));
}

/**
 * Loads code that isn't there from the start, and with it the texts that the start does without. The build finds out
 * which these are: whoever writes a text needn't care, and a page never shows a key in place of its text.
 */
export async function withTexts<Code>(load: () => Promise<Code>): Promise<Code> {
  const others =
    locale === "en-EN"
      ? import("../assets/translations/en-EN.yaml?later")
      : import("../assets/translations/vi-VI.yaml?later");
  const [code, { default: later }] = await Promise.all([load(), others]);
  texts = { ...later, ...texts };
  return code;
}

export function currentLocale(): Locale {
  return locale;
}

/**
 * The text of a key in the user's language. The arguments fill its gaps, written {}, in order; numbers are counts, and
 * get their digits grouped. A text that differs for a single thing has a neighbour whose key ends in "-one"; the first
 * argument chooses between them.
 */
export function t(key: string, ...args: readonly (string | number)[]): string {
  const text = (args[0] === 1 ? texts[`${key}-one`] : undefined) ?? texts[key] ?? key;
  let next = 0;
  const fill = (arg: string | number = "") => (typeof arg === "number" ? groupDigits(String(arg)) : isolated(arg));
  return args.length === 0 ? text : text.replace(/\{\}/g, () => fill(args[next++]));
}
