import { expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend, videoFile } from "../../../../backend/testing.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { showVideoBottomSheet } from "../../media/chooser/sheets.tsx";
import { CreateVideoPostViewModel } from "./CreateVideoPostViewModel.ts";

vi.mock(import("../../media/chooser/sheets.tsx"));
// Node plays no videos.
vi.mock(import("../../media/pictures/videoFrames.ts"), async () => ({ lookInto: vi.fn() }));

test("a video that is too large clears what was chosen before, and a dismissed sheet nothing", async () => {
  const model = new CreateVideoPostViewModel();
  vi.mocked(showVideoBottomSheet).mockResolvedValueOnce({ file: videoFile(), thumbnail: photoFile() });
  await model.getImage();
  model.onSelectThumbnail(photoFile());
  await model.getImage();
  expect(model.state).toMatchObject({ isOverSize: false, selectedVideo: {}, selectedThumbnail: {} });
  vi.mocked(showVideoBottomSheet).mockResolvedValueOnce("tooLarge");
  await model.getImage();
  expect(model.state).toMatchObject({ isOverSize: true, selectedVideo: undefined, selectedThumbnail: undefined });
  expect(model.validate()).toBe(false);
});

test("who has to sign in amid an edit leaves what another phone has written meanwhile", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const stored = world.content.posts.find(
    ({ owner, deleted, medias }) =>
      owner.username === "quan" && !deleted && medias.some(({ type }) => type === "VIDEO"),
  )!;
  const read = () => PostClient.getPost(stored.id);
  const begun = new CreateVideoPostViewModel(await read());
  stored.content = "Cầu đã xong";
  const post = await read();
  expect(await new CreateVideoPostViewModel(post, begun).save(post)).toBe(true);
  expect(stored.content).toBe("Cầu đã xong");
});
