import { expect, test } from "vitest";
import { isOnDomain, webAddress, withScheme } from "./webAddress.ts";

test.each([
  ["https://quyen-gop.example/a?b=1#c", "https://quyen-gop.example/a?b=1#c"],
  ["HTTP://Example.org", "http://example.org/"],
  [" example.org/tin-tức ", "https://example.org/tin-t%E1%BB%A9c"],
  ["example.org:8443/a", "https://example.org:8443/a"],
  ["//example.org/a", "https://example.org/a"],
  ["javascript:alert(1)", undefined],
  ["JavaScript://example.org/%0aalert(1)", undefined],
  ["javascript:1.0.toFixed()", undefined],
  ["intent://scan/#Intent;end", undefined],
  ["file:///etc/hosts", undefined],
  ["mailto:lan@example.org", undefined],
  ["xin chào", undefined],
  ["https://", undefined],
  ["", undefined],
  [null, undefined],
])("%s means %s", (text, address) => {
  expect(webAddress(text)?.href).toBe(address);
});

test.each([
  ["example.org/lan", "https://example.org/lan"],
  [" Https://Example.org/Lan ", "https://Example.org/Lan"],
  ["http://example.org/lan", "http://example.org/lan"],
  ["  ", ""],
])("%j is kept as %j", (typed, kept) => {
  expect(withScheme(typed)).toBe(kept);
});

test.each([
  ["https://social.example/page", true],
  ["https://m.social.example/page", true],
  ["https://notsocial.example", false],
  ["https://social.example.thief.example", false],
  ["https://thief.example/?next=social.example", false],
  ["https://social.example@thief.example", false],
])("%s lies on social.example: %s", (address, expected) => {
  expect(isOnDomain(new URL(address), "social.example")).toBe(expected);
});
