import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { lookAgain } from "../../../core/state/lookAgain.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { published } from "../../composer/publishing.ts";
import { donationChange } from "../../donation/donationChange.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { loadFullProfile } from "../../profile/fullProfile.ts";
import { UserPageViewModel } from "./UserPageViewModel.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const BLOCKS = 6;

test("the blocks show from the top on, and one that fails holds up nothing", async () => {
  await using world = await startBackend();
  const model = new UserPageViewModel(await loadFullProfile("3"));
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [
    { path: "companion/companions-user-page", until },
    { path: "user/3/medias", status: 500 },
  ];
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const loading = model.load(); // its patience never ends, however slow the machine is
  vi.useRealTimers();
  await vi.waitFor(() => expect(model.posts.state.items).toHaveLength(5));
  await vi.waitFor(() => expect(model.state.shown).toBeGreaterThan(0));
  expect(model.state.shown).toBe(1); // the campaigns; what lies below would be pushed away
  answer();
  await loading;
  expect(model.state.shown).toBe(BLOCKS);
  expect(model.medias.state.failure).toBeDefined();

  // What was given elsewhere changes what the campaigns have raised.
  const before = model.runningCampaigns.state.items;
  donationChange.broadcast({ donateTargetIds: [] });
  await vi.waitFor(() => expect(model.runningCampaigns.state.items).not.toBe(before));

  const accompanied = model.accompanied.state.value;
  donateTargetChange.broadcast({ donateTargetId: "c1", part: "companions" });
  await vi.waitFor(() => expect(model.accompanied.state.value).not.toBe(accompanied));

  // A photo may be deleted, and nobody has heard of it.
  world.switches.faults = [];
  await model.medias.load();
  const medias = model.medias.state.value;
  lookAgain.broadcast();
  await vi.waitFor(() => expect(model.medias.state.value).not.toBe(medias));
  model.dispose();
});

test("what somebody has just published stands first on their own page alone, as soon as that has posts", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [own, other, unopened] = await Promise.all(
    ["1", "3", "1"].map(async (id) => new UserPageViewModel(await loadFullProfile(id))),
  );
  await Promise.all([own!.load(), other!.load()]);
  const theirs = other!.posts.state.items;
  const record = await PostClient.getPostById(world.content.posts.find(({ owner }) => owner.id === "1")!.id);
  published.broadcast({ object: { kind: "post", record: { ...record, id: "new" } }, isScrollOnTop: true });
  expect(own!.posts.state).toMatchObject({ items: [{ post: { id: "new" } }, ...own!.posts.state.items!.slice(1)] });
  expect(own!.posts.state.opensAt).toMatchObject({ key: own!.posts.state.items![0]!.id });
  expect(other!.posts.state.items).toBe(theirs);
  expect(unopened!.posts.state.items).toBeUndefined();
  for (const model of [own, other, unopened]) model!.dispose();
});
