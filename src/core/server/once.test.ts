import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { BusinessException } from "./failures.ts";
import { http, path } from "./http.ts";
import { once } from "./once.ts";

const CAMPAIGN = "c1";
const pause = () =>
  http.put(path`/api/frontend/donate-target/on-off-auto-confirm-companion/${CAMPAIGN}`, {
    again: false,
  });

test("what may not be done twice is looked for when its answer gets lost, and before the next try when nobody could", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const campaign = world.content.campaigns.find(({ id }) => id === CAMPAIGN)!;
  const before = campaign.autoConfirm;
  const isDone = async () => campaign.autoConfirm !== before || undefined;
  const change = vi.fn(pause);
  const lose = () => (world.switches.faults = [{ path: "donate-target", method: "PUT", losesAnswer: true, times: 1 }]);

  lose();
  await once()<unknown>(change, { find: isDone });
  expect([change.mock.calls.length, campaign.autoConfirm]).toEqual([1, !before]);

  campaign.autoConfirm = before;
  lose();
  const doOnce = once();
  const find = vi.fn(isDone).mockRejectedValueOnce(new Error("no connection"));
  await expect(doOnce<unknown>(change, { find })).rejects.toMatchObject({ isLost: true });
  await doOnce<unknown>(change, { find });
  expect([change.mock.calls.length, campaign.autoConfirm]).toEqual([2, !before]);
});

test("a refusal is believed, unless an equal request before it would explain it", async () => {
  const refusal = new BusinessException("", { code: 400, error_code: "taken", error_data: undefined }, false);
  const find = vi.fn(async () => "mine");
  await expect(once()(() => Promise.reject(refusal), { find })).rejects.toBe(refusal);
  expect(find).not.toHaveBeenCalled();
  expect(await once()(() => Promise.reject(refusal), { find, explainedBy: ["taken"] })).toBe("mine");
});
