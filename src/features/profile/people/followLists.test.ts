import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { interestedInd, interestedOrg } from "./followLists.ts";

test("suggested accounts come page after page until none is left", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  await signIn(world, "lan");
  for (const [from, userType] of [
    [interestedOrg, 2],
    [interestedInd, 1],
  ] as const) {
    const list = from.read();
    await list.reload();
    while (!list.state.ended) await list.more();
    const wanted = world.people.filter((person) => person.verified && person.userType === userType);
    expect(list.state.items?.map(({ id }) => id).toSorted()).toEqual(wanted.map(({ id }) => id).toSorted());
  }
});
