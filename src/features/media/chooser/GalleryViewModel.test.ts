import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { PhotoGallery } from "../../../platform/photoLibrary.ts";
import { GalleryViewModel, isMedium } from "./GalleryViewModel.ts";

const media = (gallery: GalleryViewModel) => (gallery.tiles.state.items ?? []).filter(isMedium).map(({ id }) => id);

test("the first album opens by itself, others page to their end, also after a page that failed", async () => {
  await using _ = await startBackend();
  const gallery = new GalleryViewModel("image");
  await gallery.tiles.reload();
  expect(gallery.state.album).toMatchObject({ name: "Gần đây", count: 5000 });
  expect(gallery.tiles.state.items?.slice(0, 3)).toEqual([
    "camera",
    "files",
    expect.objectContaining({ id: "recent-0" }),
  ]);

  await gallery.albums.load();
  await gallery.show(gallery.albums.state.value!.find(({ count }) => count === 85)!);
  const read = vi.spyOn(PhotoGallery, "listMedia").mockRejectedValueOnce(new Error("no answer"));
  await gallery.tiles.more();
  expect(media(gallery)).toHaveLength(40);
  await gallery.tiles.retry();
  await gallery.tiles.more();
  await gallery.tiles.more();
  expect(media(gallery)).toHaveLength(85);
  expect(new Set(media(gallery)).size).toBe(85);
  expect(read.mock.calls.map(([, skip]) => skip)).toEqual([40, 40, 80]);
});

test("an album chosen while another still loads shows its own photos", async () => {
  await using _ = await startBackend();
  const gallery = new GalleryViewModel("image");
  await gallery.albums.load();
  const [, downloads, camera] = gallery.albums.state.value!;
  const loading = gallery.tiles.reload();
  await Promise.all([loading, gallery.show(camera!), gallery.show(downloads!)]);
  expect(gallery.state.album).toBe(downloads);
  expect(media(gallery)).toHaveLength(downloads!.count);
  expect(media(gallery)[0]).toMatch(/^downloads/);
});

test("some photos are access too; without any there is only the camera", async () => {
  await using world = await startBackend();
  const gallery = new GalleryViewModel("image");
  world.switches.permissions.photos = "limited";
  await gallery.tiles.reload();
  expect(media(gallery)).toHaveLength(6);

  const refused = new GalleryViewModel("image");
  world.switches.permissions.photos = "denied";
  await refused.tiles.reload();
  expect(refused.state).toEqual({ access: "denied", album: undefined });
  expect(media(refused)).toEqual([]);
  expect(refused.tiles.state.failure).toBeUndefined();
});
