import { beforeEach, expect, test, vi } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { Form } from "../../core/state/Form.ts";
import { PATIENCE, whileLoading } from "./loading.tsx";

const stack = () => navigator.snapshot().map((layer) => layer.route.name);

function work(): { done: Promise<string>; finish: () => void; fail: () => void } {
  const { promise, resolve, reject } = withResolvers();
  return { done: whileLoading(() => promise), finish: () => resolve("done"), fail: () => reject(new Error("failed")) };
}

function withResolvers() {
  let resolve: (value: string) => void = () => {};
  let reject: (reason: Error) => void = () => {};
  const promise = new Promise<string>((settle, refuse) => {
    resolve = settle;
    reject = refuse;
  });
  return { promise, resolve, reject };
}

beforeEach(() => void navigator.restart(undefined, { name: "page" }));

test("work at the same time shares one overlay, which the last one takes down, however it ends", async () => {
  const first = work();
  const second = work();
  expect(stack()).toEqual(["page", "/loading"]);
  first.finish();
  expect(await first.done).toBe("done");
  expect(stack()).toEqual(["page", "/loading"]);
  second.fail();
  await expect(second.done).rejects.toThrow("failed");
  expect(stack()).toEqual(["page"]);
});

test("a dialog that opens meanwhile lies above the overlay, until work starts that it has to wait for", async () => {
  const first = work();
  navigator.open(undefined, { kind: "dialog", name: "dialog" });
  expect(stack()).toEqual(["page", "/loading", "dialog"]);
  const second = work();
  expect(stack()).toEqual(["page", "dialog", "/loading"]);
  first.finish();
  second.finish();
  await Promise.all([first.done, second.done]);
  expect(stack()).toEqual(["page", "dialog"]);
});

test("who has waited for a few seconds can go on with something else, and wait again by asking for the same", async () => {
  vi.useFakeTimers();
  try {
    const form = new Form();
    let finish = () => {};
    const sent = vi.fn(() => whileLoading(() => new Promise<void>((resolve) => (finish = resolve))));
    const done = form.submit(sent);
    await navigator.back();
    expect(stack()).toEqual(["page", "/loading"]);
    await vi.advanceTimersByTimeAsync(PATIENCE);
    await navigator.back();
    expect(stack()).toEqual(["page"]);
    void form.submit(sent);
    expect(stack()).toEqual(["page", "/loading"]);
    finish();
    await done;
    expect([stack(), sent.mock.calls.length]).toEqual([["page"], 1]);
  } finally {
    vi.useRealTimers();
  }
});
