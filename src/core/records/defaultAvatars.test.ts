import { expect, test } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { DefaultAvatarsViewModel } from "./defaultAvatars.ts";

test("a later run shows the avatars of the last one, also when the server fails", async () => {
  await using world = await startBackend();
  const first = new DefaultAvatarsViewModel();
  await first.fetchDefaultAvatars();
  expect(first.state.avatars).toHaveLength(8);

  world.switches.faults.push({ path: "/api/frontend/common/default-avatars", status: 500 });
  const later = new DefaultAvatarsViewModel();
  const fetching = later.fetchDefaultAvatars();
  expect(later.state.avatars).toEqual(first.state.avatars);
  await fetching;
  expect(later.state.avatars).toEqual(first.state.avatars);
});
