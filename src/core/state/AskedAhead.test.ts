import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../schema.ts";
import { http, path } from "../server/http.ts";
import { AskedAhead } from "./AskedAhead.ts";

const campaigns = new AskedAhead((id) =>
  http.get(path`/api/frontend/donate-target/${id}`, { answer: s.object({ id: s.string, name: s.string }) }),
);

test("an answer that was asked for ahead serves one page, and a failure none", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  const fail = (times: number) => (world.switches.faults = [{ path: "donate-target/c1", status: 500, times }]);

  await campaigns.ask("c1");
  fail(1);
  expect(await campaigns.take("c1")).toMatchObject({ id: "c1" });
  await expect(campaigns.take("c1")).rejects.toThrow();

  fail(1);
  await campaigns.ask("c1");
  expect(await campaigns.take("c1")).toMatchObject({ id: "c1" });
});

test("what a visitor was told isn't what somebody reads who has signed in since", async () => {
  await using world = await startBackend();
  await campaigns.ask("c1");
  world.content.campaigns.find(({ id }) => id === "c1")!.name = "Áo mới";
  await signIn(world, "lan");
  expect(await campaigns.take("c1")).toMatchObject({ name: "Áo mới" });
});
