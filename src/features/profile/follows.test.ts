/*
 * Follows a user and unfollows them again, watching the follow state, the follower count and what
 * newFollow tells. A change must show before its request has ended, and a refused one must fall
 * back to what was there before it.
 */
import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { fullProfiles, isFollowed, learnFollows, newFollow, toggleFollowUser } from "./follows.ts";
import { UserClient } from "./UserClient.ts";

test("a follow shows at once with its count, and a refused one goes back", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  await signIn(world, "lan");
  const quan = await UserClient.getUserFullProfile("quan");
  fullProfiles.keep([quan]);
  const known = () => ({ followed: isFollowed(quan), nbFollower: fullProfiles.get(quan.id)?.nbFollower });

  const told = vi.fn();
  newFollow.sub(told);
  const following = toggleFollowUser(quan, true);
  const after = { followed: true, nbFollower: quan.nbFollower + 1 };
  // This record still says what was true before the follow, and must not undo it while the request
  // is on its way.
  learnFollows([quan]); // a list that was asked for before
  expect(known()).toEqual(after);
  await following;
  expect(known()).toEqual(after);

  world.switches.faults.push({ path: "user/2/unfollow", status: 500 });
  const unfollowing = toggleFollowUser(quan, false);
  expect(known()).toEqual({ followed: false, nbFollower: quan.nbFollower });
  await unfollowing;
  expect(known()).toEqual(after);

  world.switches.faults = [];
  await toggleFollowUser(quan, false);
  // Told once, for the follow; neither the refused nor the completed unfollow adds a call.
  expect(told.mock.calls).toEqual([[quan.id]]);
});
