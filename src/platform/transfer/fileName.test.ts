import { expect, test } from "vitest";
import { fileName } from "./fileName.ts";

test("a file's name fits into its folder, and names no other", () => {
  const folder = `/${"f".repeat(58)}/`;
  const inFolder = (name: string) => folder + fileName(folder, name, ".xlsx");
  expect(inFolder("a".repeat(200))).toHaveLength(255);
  expect(inFolder("a".repeat(189))).toHaveLength(254);
  expect(inFolder(`${"a".repeat(189)}🌾`)).toBe(`${folder}${"a".repeat(189)}.xlsx`);
  expect(fileName("", "../Quy\\lop_5/2:_ca_nam?", ".xlsx")).toBe(".._Quy_lop_5_2__ca_nam_.xlsx");
});
