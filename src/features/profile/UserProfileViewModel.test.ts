import { beforeEach, expect, test, vi } from "vitest";
import { profileRecord } from "../../../backend/records/person.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { UserClient } from "./UserClient.ts";
import { UserProfileViewModel, userProfileViewModelProvider } from "./UserProfileViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

async function signedIn(world: World) {
  await signIn(world, "lan");
  return userProfileViewModelProvider.read();
}

test("the profile of the last run shows at once and stays when the server fails, for the same sign-in", async () => {
  await using world = await startBackend();
  const before = await signedIn(world);
  await before.loadProfile();

  const model = new UserProfileViewModel(); // as the next run makes it
  expect(model.state.userProfile).toMatchObject({ username: "lan" });
  world.switches.faults.push({ path: "account/profile", status: 500 });
  const loading = model.loadProfile();
  expect(await loading).toBeUndefined();
  expect(model.state).toMatchObject({ loading: false, userProfile: { username: "lan" }, failure: expect.any(Error) });

  const next = await signedIn(world);
  expect(next.state.userProfile).toBeUndefined();
});

test("a slow answer doesn't take back what a newer one told", async () => {
  await using world = await startBackend();
  const model = await signedIn(world);
  const old = profileRecord(world.person("lan")!);
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults.push({ path: "account/profile", status: 200, body: old, until, times: 1 });
  const slow = model.loadProfile();
  await vi.waitFor(() => expect(world.switches.faults).toEqual([])); // it has arrived at the server
  world.person("lan")!.fullname = "Nguyễn Lan";
  await model.loadProfile();
  answer();
  await slow;
  expect(model.state).toMatchObject({ userProfile: { fullname: "Nguyễn Lan" }, failure: undefined, loading: false });
});

test("an answer that was asked for before a setting was changed doesn't take the change back", async () => {
  await using world = await startBackend();
  const model = await signedIn(world);
  await model.loadProfile();
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  const old = profileRecord(world.person("lan")!);
  world.switches.faults.push({ path: "account/profile", status: 200, body: old, until, times: 1 });
  const slow = model.loadProfile();
  await vi.waitFor(() => expect(world.switches.faults).toEqual([]));
  await UserClient.pauseTarget(true);
  model.updateAutoOffDonateTarget(true);
  answer();
  await slow;
  await vi.waitFor(() => expect(model.state.loading).toBe(false));
  expect(model.state.userProfile?.autoOffDonateTarget).toBe(true);
});

test("a start shows the suggestion to share one's page as the last one did, until the server answers", async () => {
  await using world = await startBackend();
  const before = await signedIn(world);
  await before.loadProfile();
  await vi.waitFor(() => expect(before.state.showButtonShare).toBe(false));
  before.toggleShowButtonShare({ isUpdate: false }); // it will be back
  expect(new UserProfileViewModel().state.showButtonShare).toBe(false);
  before.toggleShowButtonShare();
  expect(new UserProfileViewModel().state.showButtonShare).toBe(true);

  await before.loadProfile();
  expect((await signedIn(world)).state.showButtonShare).toBe(true);
});

test("the suggestion to share one's page delays nothing, and stays away once it is dismissed", async () => {
  await using world = await startBackend();
  const model = await signedIn(world);
  world.switches.faults.push({ path: "user/check-suggest", status: 500, delay: 100, times: 1 });
  await model.loadProfile();
  expect(model.state.showButtonShare).toBe(true);
  await vi.waitFor(() => expect(model.state.showButtonShare).toBe(false));

  await model.loadProfile(); // asks again
  model.toggleShowButtonShare();
  await vi.waitFor(() => expect(world.person("lan")!.sharedPage).toBe(true));
  expect(model.state.showButtonShare).toBe(true);
});
