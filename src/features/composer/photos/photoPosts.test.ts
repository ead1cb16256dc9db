/*
 * Runs new and edited photo posts against a backend that each test starts for itself. Tests drive
 * the view models as the screens would, then compare their state with the records in
 * `world.content`, which they also change directly to play another phone. Faults in
 * `world.switches` make chosen requests fail or lose their answer, and `showFailure` is mocked so
 * that failures can be counted.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { posts } from "../../feed/posts.ts";
import { EditedPhotoPost } from "./EditedPhotoPost.ts";
import { NewPhotoPost } from "./NewPhotoPost.ts";

// Vitest hoists this above the imports, so the code under test gets the mocked `showFailure` too.
vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

// Without the clearing, the two failures of the first test would still be counted where a later
// one expects none.
beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** Three photos of one name, as phones number them anew in each album. */
const chosen = ["a", "b", "c"].map((id, index) => ({ medium: { id }, file: photoFile(3 + index) }));

test("photos of one name keep their own captions, and what fails while publishing costs nothing", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const { feed } = homeFeedViewModelProvider.read();
  await feed.renew();
  const post = new NewPhotoPost();
  // The poster's selection and the post's photos are filled separately, so both are needed here:
  // `handleRemoveSelect` has to take the photo out of each.
  post.poster.select(chosen.map(({ medium }) => medium));
  post.takePhotos(chosen);
  for (const id of ["a", "b", "c"]) post.onCaptionChange(id, `Ảnh ${id}`);
  post.handleRemoveSelect("b");
  expect(post.poster.state.selectedMedia).toEqual([{ id: "a" }, { id: "c" }]);

  const count = world.content.posts.length;
  // Each fault strikes once: the first try fails at the upload session, the second gets past it
  // and fails at creating the post, and the third goes through.
  world.switches.faults = [
    { path: "media/session", status: 500, times: 1 },
    { path: "post", status: 500, times: 1 },
  ];
  const { state } = post;
  expect([await post.publish(), await post.publish()]).toEqual([false, false]);
  expect([vi.mocked(showFailure).mock.calls.length, world.content.posts.length]).toEqual([2, count]);
  // Compares by identity: a failed try must not even replace the state by an equal one.
  expect(post.state).toBe(state);

  expect(await post.publish()).toBe(true);
  const [made] = world.content.posts;
  // The caption of b still stands in `captions`, but `publish` takes captions only for the photos
  // that are left.
  expect(made).toMatchObject({ content: null, medias: [{ caption: "Ảnh a" }, { caption: "Ảnh c" }] });
  expect(feed.state.items?.[0]?.post?.id).toBe(made!.id);
});

test("an edit keeps captions as typed and takes photos out only once its list is done", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = new NewPhotoPost();
  draft.takePhotos(chosen);
  await draft.publish();
  const [stored] = world.content.posts;
  const ids = stored!.medias.map(({ id }) => id);
  const post = new EditedPhotoPost(posts.get(stored!.id)!);
  post.onTextChange("Sáng");
  expect(post.isChanged).toBe(true);
  // The stored text is null, so an emptied field has to count as unchanged.
  post.onTextChange("");
  expect(post.isChanged).toBe(false);

  post.handlePressImageList();
  post.onCaptionChange(ids[0]!, "Sáng sớm");
  post.handleRemoveSelect(ids[1]!);
  // The way back restores the photos from `before`, which holds no captions: the removed second
  // photo returns, and the new caption stays.
  post.leaveList();
  expect(post.state).toMatchObject({ editing: false, photos: { length: 3 }, captions: { [ids[0]!]: "Sáng sớm" } });
  expect(post.isChanged).toBe(true);
  post.handlePressImageList();
  expect(post.state.captions).toEqual({ [ids[0]!]: "Sáng sớm" });
  post.handleRemoveSelect(ids[2]!);
  // `handleDone` doesn't restore anything, so of the two removals only that of the third photo
  // reaches the server.
  post.handleDone();

  // The answer to the edit itself stands in when the post can't be read again.
  const read = vi.spyOn(PostClient, "getPostById").mockRejectedValue(new Error("lost"));
  expect(await post.publish()).toBe(true);
  read.mockRestore();
  expect(showFailure).not.toHaveBeenCalled();
  expect(stored!.medias.map(({ id, caption }) => [id, caption])).toEqual([
    [ids[0], "Sáng sớm"],
    [ids[1], null],
  ]);
  expect(posts.get(stored!.id)?.medias).toHaveLength(2);
});

test("who has to sign in amid an edit overwrites nothing that another phone has changed meanwhile", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = new NewPhotoPost();
  draft.takePhotos(chosen);
  draft.onTextChange("Sáng");
  await draft.publish();
  const [stored] = world.content.posts;
  const [id, other] = stored!.medias.map((each) => each.id) as [string, string];
  // Both editors start from the same stored post; this one holds only a new first caption while
  // the other publishes its changes.
  const begun = new EditedPhotoPost(await PostClient.getPost(stored!.id));
  begun.onCaptionChange(id, "Sớm");

  const elsewhere = new EditedPhotoPost(await PostClient.getPost(stored!.id));
  elsewhere.onTextChange("Chiều");
  elsewhere.onCaptionChange(other, "Muộn");
  expect(await elsewhere.publish()).toBe(true);
  const campaign = world.content.campaigns.find(({ owner }) => owner === stored!.owner)!;
  stored!.campaign = campaign;

  // Going on with `begun` keeps its older post as the base of comparison, not the newest one.
  // Measured against that, only the first caption is an edit, so the other phone's text and
  // caption and the campaign stay.
  expect(await new EditedPhotoPost(await PostClient.getPost(stored!.id), begun).publish()).toBe(true);
  expect(stored).toMatchObject({
    campaign: { id: campaign.id },
    content: "Chiều",
    medias: [{ caption: "Sớm" }, { caption: "Muộn" }, {}],
  });
});

test("who corrects a post that a lost try has published leaves the captions that another phone has written", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = new NewPhotoPost();
  draft.takePhotos(chosen);
  draft.onCaptionChange(chosen[0]!.medium.id, "Sáng");
  // The post is stored though its answer is lost, and then a request to `feed/user` fails too, so
  // `publish` gives false with the post already there.
  world.switches.faults = [
    { path: "post", method: "POST", losesAnswer: true, times: 1 },
    { path: "feed/user", status: 500, times: 1 },
  ];
  expect(await draft.publish()).toBe(false);
  const [stored] = world.content.posts;
  // Stands for another phone: the draft never wrote a caption for this photo, so its next try must
  // leave this one alone.
  Object.assign(stored!.medias[1]!, { caption: "Muộn" });
  draft.onTextChange("Chiều");
  draft.onCaptionChange(chosen[0]!.medium.id, "Sớm");
  expect(await draft.publish()).toBe(true);
  // The same record still comes first, so the second try edited it and created no other.
  expect(world.content.posts[0]).toBe(stored);
  expect(stored).toMatchObject({ content: "Chiều", medias: [{ caption: "Sớm" }, { caption: "Muộn" }, {}] });
});
