import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { answered } from "../server/http.ts";
import { lookAgainOnceBack, lookAgain } from "./lookAgain.ts";

/**
 * Hoisted above the imports, since `lookAgain.ts` adds its visibilitychange listener to `document`
 * while it loads.
 */
const app = vi.hoisted(() => {
  const page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal("document", page);
  return {
    show(isShown: boolean) {
      page.hidden = !isShown;
      page.dispatchEvent(new Event("visibilitychange"));
    },
  };
});

/** In seconds since an answer got lost. */
let looks: number[] = [];
let answers = true;

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  [looks, answers] = [[], true];
  const stop = lookAgain.sub(() => {
    looks.push(Date.now() / 1000);
    if (answers) answered.broadcast();
    else lookAgainOnceBack(); // what it has asked for is lost as well
  });
  // Vitest calls the returned function after the test; without it the next test would note every
  // look twice.
  return stop;
});
afterEach(() => void vi.useRealTimers());

const pass = (seconds: number) => vi.advanceTimersByTime(seconds * 1000);

test("open lists ask a few times more, as a slow server may be done late, and then no more", () => {
  answered.broadcast();
  pass(60);
  expect(looks).toEqual([]);
  vi.setSystemTime(0);
  lookAgainOnceBack();
  lookAgainOnceBack(); // four messages at once aren't looked for four times
  pass(14);
  lookAgainOnceBack(); // another answer got lost meanwhile
  pass(600);
  // Looks at 1, 4 and 13 leave one to go. The loss at second 14 sets the count back to four and
  // the pause to one second: 15, 18, 27, then 42, as the pause stops growing at 15.
  expect(looks).toEqual([1, 4, 13, 15, 18, 27, 42]);
});

test("open lists go on asking while nothing answers, and a little beyond, but not for who has left the app", () => {
  answers = false;
  lookAgainOnceBack();
  pass(300);
  const inVain = looks.length;
  expect(inVain).toBeGreaterThan(10);
  expect(inVain).toBeLessThan(30);
  app.show(false);
  pass(300);
  expect(looks).toHaveLength(inVain);
  answers = true;
  app.show(true);
  pass(600);
  // Coming back looks at once, at 600. Four answered looks, after pauses of 3, 9 and 15 seconds,
  // use up the count.
  expect(looks.slice(inVain)).toEqual([600, 603, 612, 627]);
});
