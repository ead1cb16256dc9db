// What the build and the check of the texts know of them.
import { readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { parse } from "yaml";

/** @param {object} texts @returns {[string, string][]} */
function flatten(texts, prefix = "") {
  return Object.entries(texts).flatMap(([key, value]) =>
    typeof value === "string" ? [[prefix + key, value]] : flatten(value, `${prefix}${key}.`),
  );
}

/** The texts of a language by their keys, such as "group.name". */
export const readTexts = (/** @type {string} */ file) => Object.fromEntries(flatten(parse(readFileSync(file, "utf8"))));

/** Code that comes later and brings the other texts with it, see src/core/texts.ts. Any other is taken as the start's. */
const WITH_TEXTS = /\b(?:withTexts\(|page(?:<.*>)?\(\s*(?:"[^"]*"|name),)\s*\(\) => import\("[^"]*"\)/g;
const IMPORTED = /(?:^(?:import|export) (?!type\b)[^;"]*|\bimport\()"(\.[^"]*\.tsx?)"/gm;

/** Tells of each key whether the start's own code may ask for it. */
export function findStartKeys(first = "src/main.tsx") {
  const files = new Set([first]);
  const quoted = new Set();
  for (const file of files) {
    const code = readFileSync(file, "utf8").replace(WITH_TEXTS, "");
    for (const [, name = ""] of code.matchAll(IMPORTED)) files.add(join(dirname(file), name));
    for (const [, text] of code.matchAll(/["'`]([\w.-]+)["'`]/g)) quoted.add(text);
  }
  return (/** @type {string} */ key) => quoted.has(key.replace(/-one$/, ""));
}
