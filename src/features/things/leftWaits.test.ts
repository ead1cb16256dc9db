import { expect, test, vi } from "vitest";
import { commentsOf } from "../../../backend/data/comments.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { CommentComposer } from "../comment/CommentComposer.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { CompanionManagementViewModel } from "../companion/management/CompanionManagementViewModel.ts";
import { PostClient } from "../feed/PostClient.ts";
import { fullProfiles } from "../profile/follows.ts";
import { loadFullProfile } from "../profile/fullProfile.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { deleteFeedObject } from "./menu/deletions.ts";

interface Case {
  /** What is asked for. */
  readonly path: string;
  /** Gives what its user can do to one thing or another, and how often it shows as done. */
  readonly open: (world: World) => Promise<{ act: (which: 0 | 1) => Promise<unknown>; count: () => number }>;
}

const CASES: Readonly<Record<string, Case>> = {
  "accepts a companion": {
    path: "companion/",
    async open() {
      const model = new CompanionManagementViewModel("c2");
      const { PENDING: pending, ACCEPTED: accepted } = model.lists;
      await Promise.all([model.load(), pending.reload(), accepted.reload()]);
      const waiting = pending.state.items!;
      const before = accepted.state.items!.length;
      return {
        act: (which) => model.accept(waiting[which]!),
        count: () => accepted.state.items!.length - before,
      };
    },
  },
  "deletes a post": {
    path: "post/",
    async open({ content }) {
      const own = content.posts.filter(({ owner, deleted }) => owner.username === "nangam" && !deleted);
      const posts = await Promise.all(own.slice(0, 2).map(({ id }) => PostClient.getPost(id)));
      const { id, nbPost } = await loadFullProfile(own[0]!.owner.id);
      return {
        act: (which) => deleteFeedObject({ kind: "post", record: posts[which]! }),
        count: () => nbPost! - fullProfiles.get(id)!.nbPost!,
      };
    },
  },
  "writes a comment": {
    path: "comment",
    async open({ content }) {
      const [thread, composer] = [new CommentThread({ type: "TARGET", id: "c8" }), new CommentComposer()];
      await thread.list.reload();
      const there = () => commentsOf(content.campaigns.find(({ id }) => id === "c8")!).length;
      const before = there();
      return {
        act(which) {
          composer.write(["Cố lên", "Hay quá"][which]!);
          return composer.send(thread);
        },
        count: () => there() - before,
      };
    },
  },
};

test.each(Object.entries(CASES))(
  "who %s and waits no more for the answer does so to another one at once, and to none twice",
  async (_, { path, open }) => {
    await using world = await startBackend();
    await signIn(world, "nangam");
    const { act, count } = await open(world);
    let answer = () => {};
    world.switches.faults = [{ path, times: 1, until: new Promise<void>((resolve) => (answer = resolve)) }];
    const first = act(0);
    await vi.waitUntil(() => world.switches.faults.length === 0);
    const overlay = navigator.top!;
    overlay.close();
    await overlay.result;
    await act(1);
    expect(count()).toBe(1);
    await act(0);
    answer();
    await first;
    expect(count()).toBe(2);
  },
);

test("a comment whose answer gets lost after its author has sent another one counts as sent", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const { act, count } = await CASES["writes a comment"]!.open(world);
  let cut = () => {};
  const until = new Promise<void>((resolve) => (cut = resolve));
  world.switches.faults = [{ path: "comment", method: "POST", times: 1, until, losesAnswer: true }];
  const first = act(0);
  await vi.waitUntil(() => world.switches.faults.length === 0);
  navigator.top!.close();
  expect(await act(1)).toBe(true);
  cut();
  expect([await first, count()]).toEqual([true, 2]);
});
