import { beforeEach, expect, test } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { whileLoading } from "./loading.tsx";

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
