import { expect, test, vi } from "vitest";
import { photoFile, videoFile } from "../../../../backend/testing.ts";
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
