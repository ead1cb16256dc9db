import { expect, test, vi } from "vitest";
import { photoFile, startBackend } from "../../../../backend/testing.ts";
import { ImagePosterViewModel } from "./ImagePosterViewModel.ts";

// Node draws no pictures.
vi.mock(import("../pictures/pictures.ts"), async () => ({
  POSTER: { width: 1200, height: 840 },
  cropImage: async (file: File) => file,
  tellPictureFailure: vi.fn<() => void>(),
}));

test("a photo that was shot counts alone until the user looks at one of the chosen again", async () => {
  await using _ = await startBackend();
  const poster = new ImagePosterViewModel();
  const media = [{ id: "recent-0" }, { id: "recent-1" }] as const;
  const ids = async () => (await poster.getImage())?.map(({ medium }) => medium.id);
  poster.select(media);
  await poster.take(photoFile());
  expect(await ids()).toEqual(["-1"]);
  await poster.view(media[0]);
  expect(await ids()).toEqual(["recent-0", "recent-1"]);

  // One that can't be read stands in the frame when its user is told.
  const gone = { id: "downloads-4" };
  poster.select([media[0], gone, media[1]]);
  expect(await ids()).toBeUndefined();
  expect(poster.state.viewing).toEqual({ medium: gone });
});
