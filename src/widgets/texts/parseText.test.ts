import { expect, test } from "vitest";
import { cutSegments, parseText } from "./parseText.ts";

const link = (text: string) => ({ text, target: text });

test.each([
  [undefined, []],
  ["", []],
  ["không có địa chỉ", [{ text: "không có địa chỉ" }]],
  ["https://a.vn", [link("https://a.vn")]],
  ["HTTPS://A.VN/Tin", [link("HTTPS://A.VN/Tin")]],
  [
    "xem http://a-b.example.org:8080/tin?x=1#y\nvà https://c.vn nhé",
    [
      { text: "xem " },
      link("http://a-b.example.org:8080/tin?x=1#y"),
      { text: "\nvà " },
      link("https://c.vn"),
      { text: " nhé" },
    ],
  ],
  [
    "Sao kê: https://a.vn/sao-ke. (Tin ở https://a.vn/tin?id=1.)",
    [
      { text: "Sao kê: " },
      link("https://a.vn/sao-ke"),
      { text: ". (Tin ở " },
      link("https://a.vn/tin?id=1"),
      { text: ".)" },
    ],
  ],
  ["https://a.vn/sông_(Đà)", [link("https://a.vn/sông_(Đà)")]],
  ["ftp://a.vn javascript://a.vn", [{ text: "ftp://a.vn javascript://a.vn" }]],
])("finds the web addresses of %j", (text, expected) => {
  expect(parseText(text)).toEqual(expected);
});

test("an address that is cut keeps its whole target", () => {
  const segments = parseText("xem https://a.vn/tin nhé");
  expect(cutSegments(segments, 8)).toEqual([{ text: "xem " }, { text: "http", target: "https://a.vn/tin" }]);
  expect(cutSegments(segments, 4)).toEqual([{ text: "xem " }]);
});
