/*
 * Checks on fake time which actions `throttle`, `Debouncer` and `Sampler` let through, down to the
 * millisecond at the edges of their windows.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Debouncer, Sampler, throttle } from "./pace.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// Runs are at 0, 600 and 1101 ms. The dropped tap at 300 doesn't start the window anew, and the
// one at 1100, exactly 500 after the last run, still falls within it.
test("a second tap within the window is dropped, also when the clock is set back meanwhile", () => {
  const runs: string[] = [];
  const tapAfter = (milliseconds: number, name: string) => {
    vi.advanceTimersByTime(milliseconds);
    throttle(() => runs.push(name), 500);
  };
  tapAfter(0, "first");
  tapAfter(300, "too soon");
  vi.setSystemTime(0);
  tapAfter(300, "600 ms after the first");
  tapAfter(500, "just within");
  tapAfter(1, "later");
  expect(runs).toEqual(["first", "600 ms after the first", "later"]);
});

test("of a burst only the last action runs, once it has been quiet for a while", () => {
  const runs: string[] = [];
  const debouncer = new Debouncer();
  for (const typed of ["l", "la", "lan"]) {
    debouncer.run(() => runs.push(typed));
    vi.advanceTimersByTime(100);
  }
  // The last key came at 200 ms, so its 300 ms are over at 500; this stops at 499.
  vi.advanceTimersByTime(199);
  expect(runs).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(runs).toEqual(["lan"]);
});

test("typing on puts no search off: each while ends with one for the latest text", () => {
  const runs: string[] = [];
  const sampler = new Sampler();
  for (const typed of ["l", "la", "lan", "lan a", "lan an", "lan anh"]) {
    sampler.run(() => runs.push(typed));
    vi.advanceTimersByTime(200);
  }
  // The first while runs from 0 to 500 ms and ends with the text of 400. The next key, at 600,
  // begins another that ends at 1100 with the text of 1000.
  expect(runs).toEqual(["lan", "lan anh"]);
  sampler.run(() => runs.push("too late"));
  sampler.stop();
  vi.advanceTimersByTime(1000);
  expect(runs).toHaveLength(2);
});
