import { expect, test, vi } from "vitest";
import { serverTime } from "../../../../backend/data/times.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { isFollowed, learnFollows } from "../../profile/follows.ts";
import type { PostedKind, PostedObject } from "../feedObjects.ts";
import { openPostMenu } from "./openPostMenu.ts";
import { showMoreButton } from "./postMenu.ts";
import { postMenuEntries } from "./postMenuEntries.tsx";

const posted = (kind: PostedKind, record: object) =>
  ({ kind, record: { id: "x", owner: { id: "1", fullname: "Lan" }, ...record } }) as PostedObject;

const soon = serverTime(Date.now() + 60_000);
const justNow = serverTime(Date.now() - 60_000);

test.each<[what: string, object: PostedObject, isChangeable: boolean]>([
  ["a post with photos", posted("post", { type: "MEDIA" }), true],
  ["a text", posted("post", { type: "BACKGROUND" }), true],
  ["a new profile photo", posted("post", { type: "UPDATE_PROFILE_PHOTO" }), false],
  ["a new banner", posted("post", { type: "UPDATE_BANNER_PHOTO" }), false],
  ["a milestone's post", posted("post", { type: "MILESTONE" }), false],
  ["a campaign", posted("donateTarget", {}), true],
  ["a milestone", posted("milestone", {}), true],
  ["an event that begins soon", posted("event", { startTime: soon }), true],
  ["an event that has begun", posted("event", { startTime: justNow }), false],
])("the owner changes %s as long as that can be, and others react to it", (_, object, isChangeable) => {
  expect(showMoreButton(object, "1")).toBe(isChangeable);
  expect(postMenuEntries(object, "1").map(({ id }) => id)).toEqual(["edit-post", "delete-post"]);

  const others = ["follow-user", "save-post", "report-post", "send-message-to-user", "block-user", "report-user"];
  for (const viewer of ["2", undefined]) {
    expect(showMoreButton(object, viewer)).toBe(true);
    expect(postMenuEntries(object, viewer).map(({ id }) => id)).toEqual(others);
  }
});

test("what is saved and who is followed can be left again", () => {
  const object = posted("event", { saved: true, owner: { id: "1", fullname: "Lan", followed: true } });
  const [follow, save] = postMenuEntries(object, "2");
  expect([follow!.id, save!.id]).toEqual(["unfollow-user", "unsave-post"]);
});

test("who taps on following somebody follows them, also where another phone does so already", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const object = posted("post", { type: "LINK", owner: { id: "2", fullname: "Quân", followed: false } });
  const choosing = openPostMenu(object, {});
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("sheet"));
  world.follows.add("1", "2");
  learnFollows([{ id: "2", followed: true }]); // the feed comes after what the device had kept
  navigator.top!.close("follow-user");
  await choosing;
  expect([isFollowed({ id: "2" }), world.follows.has("1", "2")]).toEqual([true, true]);
});
