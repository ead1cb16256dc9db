import { expect, test, vi } from "vitest";
import { photoFile, videoFile } from "../../../../backend/testing.ts";
import { showVideoBottomSheet } from "../../media/chooser/sheets.tsx";
import { CreateVideoPostViewModel } from "./CreateVideoPostViewModel.ts";

vi.mock(import("../../media/chooser/sheets.tsx"));
// Node plays no videos.
vi.mock(import("../../media/pictures/videoFrames.ts"), async () => ({ lookInto: vi.fn() }));

test("exactly 200 MB can be sent; one byte more clears what was chosen before, and a dismissed sheet nothing", async () => {
  const model = new CreateVideoPostViewModel();
  const choose = async (size: number) => {
    const file = Object.defineProperty(videoFile(), "size", { value: size });
    vi.mocked(showVideoBottomSheet).mockResolvedValueOnce({ file, thumbnail: photoFile() });
    await model.getImage();
  };
  await choose(200 * 2 ** 20);
  model.onSelectThumbnail(photoFile());
  await model.getImage();
  expect(model.state).toMatchObject({ isOverSize: false, selectedVideo: {}, selectedThumbnail: {} });
  await choose(200 * 2 ** 20 + 1);
  expect(model.state).toMatchObject({ isOverSize: true, selectedVideo: undefined, selectedThumbnail: undefined });
  expect(model.validate()).toBe(false);
});
