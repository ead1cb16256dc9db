import { expect, test } from "vitest";
import { newestFirst } from "./newestFirst.ts";

test("what was asked for last comes next, and what nobody waits for any more never does", async () => {
  const inTurn = newestFirst(1);
  const done: string[] = [];
  let finishFirst = () => {};
  const ask = (name: string, signal?: AbortSignal) => inTurn(async () => void done.push(name), signal);

  const first = inTurn(() => new Promise<void>((resolve) => (finishFirst = resolve)));
  const leaving = new AbortController();
  const others = [ask("old"), ask("left", leaving.signal), ask("new")];
  leaving.abort();
  finishFirst();

  await first;
  const outcomes = await Promise.allSettled(others);
  expect(done).toEqual(["new", "old"]);
  expect(outcomes.map(({ status }) => status)).toEqual(["fulfilled", "rejected", "fulfilled"]);

  // A failure holds up nobody.
  await expect(inTurn(() => Promise.reject(new Error("no")))).rejects.toThrow("no");
  await ask("last");
  expect(done.at(-1)).toBe("last");
});
