import { expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { http, path } from "../server/http.ts";
import { Loaded } from "./Loaded.ts";
import { providerFamily } from "./ViewModel.ts";

test("a view model lasts while a screen holds it, and what it had asked for is given up with it", async () => {
  await using world = await startBackend();
  const asked = vi.spyOn(globalThis, "fetch");
  const campaign = providerFamily((id: string) => new Loaded(() => http.get(path`/api/frontend/donate-target/${id}`)));
  const [first, second] = [campaign("c1").hold(), campaign("c1").hold()];
  const model = campaign("c1").read();

  world.switches.faults.push({ path: "donate-target/c1", delay: 10_000 });
  const loading = model.load();
  await vi.waitFor(() => expect(asked).toHaveBeenCalledOnce());
  first();
  await Promise.resolve();
  expect(campaign("c1").read()).toBe(model);
  expect(model.state.loading).toBe(true);

  second();
  await loading;
  await expect(asked.mock.results[0]!.value).rejects.toThrow();
  expect(campaign("c1").read()).not.toBe(model);
});
