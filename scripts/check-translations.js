// Fails on a text that the code uses and a language lacks, on one that nothing uses, and on gaps that differ.
import { readdirSync, readFileSync } from "node:fs";
import { readTexts } from "./texts.js";

const read = (/** @type {string} */ locale) =>
  new Map(Object.entries(readTexts(`src/assets/translations/${locale}.yaml`)));

const vietnamese = read("vi-VI");
const english = read("en-EN");
const groups = new Set([...vietnamese.keys()].map((key) => key.split(".")[0]));

/** Every text in quotes that looks like a key: "group.name". @type {Map<string, string>} */
const used = new Map();
for (const file of readdirSync("src", { recursive: true, encoding: "utf8" })) {
  if (!/\.tsx?$/.test(file) || file.includes(".test.")) continue;
  const code = readFileSync(`src/${file}`, "utf8");
  for (const [, key] of code.matchAll(/\bt\(\s*["'`]([^"'`]+)["'`]/g)) used.set(key, file);
  for (const [, key, group] of code.matchAll(/["'](([a-z][\w-]*)\.[\w.-]+)["']/g))
    if (groups.has(group)) used.set(key, file);
}

const problems = [];
for (const [key, file] of used) {
  if (!vietnamese.has(key)) problems.push(`${key}: no Vietnamese text (${file})`);
  if (!english.has(key)) problems.push(`${key}: no English text (${file})`);
}
for (const key of new Set([...vietnamese.keys(), ...english.keys()]))
  if (!used.has(key) && !used.has(key.replace(/-one$/, ""))) problems.push(`${key}: nothing uses it`);

const gaps = (/** @type {string | undefined} */ text) => (text?.match(/\{\}|\*{5}/g) ?? []).toSorted().join(" ");
for (const [key, text] of vietnamese)
  if (english.has(key) && !key.endsWith("-one") && gaps(text) !== gaps(english.get(key)))
    problems.push(`${key}: the gaps of the two languages differ`);

for (const problem of problems) console.error(problem);
console.log(`${vietnamese.size} texts in two languages, ${problems.length} problems`);
process.exitCode = problems.length > 0 ? 1 : 0;
