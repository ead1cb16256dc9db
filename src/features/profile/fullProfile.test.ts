import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { fullProfiles } from "./follows.ts";
import { checkUserDeletedAndAction, decreaseNbPost, increaseNbPost, likeUser, loadFullProfile } from "./fullProfile.ts";

test("likes and posts are counted where the page is known, and a refused like changes nothing", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  await signIn(world, "lan");
  const { id, nbLike, nbPost } = await loadFullProfile("quan");

  world.person("quan")!.likes = nbLike + 10; // others like it too
  await likeUser(id);
  world.switches.faults.push({ path: "user/2/like", status: 500 });
  await likeUser(id);
  navigator.top!.close(); // what tells so
  increaseNbPost(id);
  increaseNbPost(id);
  increaseNbPost("nobody");
  decreaseNbPost(id);
  expect(fullProfiles.get(id)).toMatchObject({ nbLike: nbLike + 11, nbPost: (nbPost ?? 0) + 1 });
});

test("who has deleted the account is told from the others", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  expect(checkUserDeletedAndAction(await loadFullProfile("quan"))).toBe(false);
  expect(navigator.top).toBeUndefined();
  expect(checkUserDeletedAndAction(await loadFullProfile("thuy"))).toBe(true);
  expect(navigator.top?.kind).toBe("dialog");
});
