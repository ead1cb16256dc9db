import { beforeEach, expect, test, vi } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { UnsureException } from "../../core/server/failures.ts";
import { attempt } from "./attempt.ts";
import { showFailure } from "./errorDialogs.tsx";
import { mayHaveArrived } from "./unsure.tsx";

const dialogs = () => navigator.snapshot().filter(({ route }) => route.kind === "dialog");

beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  navigator.restart(undefined, { name: "home" });
});

test("only an editor that was open when its post went out says later that it may have arrived", async () => {
  const post = navigator.open(undefined, { name: "post" });
  let lose = () => {};
  const sent = attempt(() => new Promise<void>((_, reject) => (lose = () => reject(new UnsureException()))));
  const event = navigator.open(undefined, { name: "event" });
  lose();
  await sent;
  for (const { route } of dialogs()) route.close();
  expect([navigator.topPage, mayHaveArrived()]).toEqual([event, false]);
  event.close();
  expect([navigator.topPage, mayHaveArrived()]).toEqual([post, true]);
});

test("who has lost several messages reads that once at a time", async () => {
  for (let time = 0; time < 4; time++) showFailure(new UnsureException());
  expect(dialogs()).toHaveLength(1);
  showFailure(new UnsureException(() => {})); // this one can be looked for
  expect(dialogs()).toHaveLength(2);
  for (const { route } of dialogs()) route.close();
  await new Promise((done) => setTimeout(done));
  showFailure(new UnsureException());
  expect(dialogs()).toHaveLength(1);
});
