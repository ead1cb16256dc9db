import { expect, test, vi } from "vitest";
import { lastWish } from "./lastWish.ts";

function setUp(send: (id: string, value: boolean) => Promise<unknown>) {
  const shown = new Map<string, boolean>();
  const sending = vi.fn(send);
  return { shown, sending, wish: lastWish<boolean>({ show: (id, value) => shown.set(id, value), send: sending }) };
}

const slowly = () => new Promise((resolve) => setTimeout(resolve, 5));

test("quick taps end with what was wished last, in as few requests as that takes", async () => {
  const { shown, sending, wish } = setUp(slowly);
  await Promise.all([wish("a", true, false), wish("a", false, true), wish("a", true, false)]);
  expect(shown.get("a")).toBe(true);
  expect(sending.mock.calls).toEqual([["a", true]]);

  void wish("a", false, true);
  await slowly().then(() => wish("a", true, false));
  expect(sending.mock.calls.slice(1)).toEqual([
    ["a", false],
    ["a", true],
  ]);
});

test("a refusal brings back what the server last accepted", async () => {
  const { shown, wish } = setUp(async (_id, value) => {
    await slowly();
    if (!value) throw new Error("refused");
  });
  const first = wish("a", true, false);
  const second = wish("a", false, true);
  await expect(first).rejects.toThrow("refused");
  await second; // the user is told once
  expect(shown.get("a")).toBe(true);
});
