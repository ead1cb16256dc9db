import { expect, test, vi } from "vitest";
import { flipTo } from "./flipTo.ts";

test("two phones that turn a switch on at the same moment leave it on", async () => {
  vi.useFakeTimers();
  vi.spyOn(Math, "random").mockReturnValueOnce(0.1).mockReturnValueOnce(0.9);
  let isOn = false;
  const later = () => new Promise((resolve) => setTimeout(resolve, 250));
  const flip = vi.fn(() => later().then(() => void (isOn = !isOn)));
  const read = () => later().then(() => isOn);
  const turned = Promise.all([flipTo(true, { flip, read }), flipTo(true, { flip, read })]);
  await vi.runAllTimersAsync();
  await turned;
  expect([isOn, flip.mock.calls.length]).toEqual([true, 3]);
  vi.useRealTimers();
});
