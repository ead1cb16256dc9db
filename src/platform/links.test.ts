import { afterEach, expect, test, vi } from "vitest";
import { settings } from "../core/settings.ts";
import { takeLaunchLink } from "./links.ts";

afterEach(() => vi.unstubAllGlobals());

/** A browser page at that address, as far as links go. */
function openAt(address: string): void {
  const page = { location: new URL(address, "http://localhost:8080") };
  vi.stubGlobal("location", page.location);
  vi.stubGlobal("history", {
    replaceState: (_state: unknown, _title: string, next: string) => {
      page.location.href = new URL(next, page.location).href;
    },
  });
}

test.each([
  ["/post/abc?from=mail", "/post/abc?from=mail"],
  ["/?link=https%3A%2F%2Fexample.org%2Fuser%2Flan", "/?link=https%3A%2F%2Fexample.org%2Fuser%2Flan"],
  ["/", undefined],
  ["/?language=en-EN", undefined],
])("the page's address %s is a link to the web site, once", async (address, link) => {
  openAt(address);
  expect(await takeLaunchLink()).toBe(link && settings.web_url + link);
  expect(await takeLaunchLink()).toBeUndefined();
});
