import { afterEach, expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import * as phoneLibrary from "../../../platform/pictures/androidPhotoLibrary.ts";
import { PhotoGallery, type Album } from "../../../platform/pictures/photoLibrary.ts";
import { GalleryViewModel } from "./GalleryViewModel.ts";

/** The photos of a phone, the newest first. */
const phone = vi.hoisted(() => ({ assets: [{ id: "image:1", type: "image", albumIds: ["camera"] }] }));
vi.mock("@capgo/capacitor-photo-library", () => ({
  PhotoLibrary: {
    getAlbums: async () => ({ albums: [{ id: "camera", title: "Camera" }] }),
    getLibrary: async () => ({ assets: phone.assets, totalCount: phone.assets.length, hasMore: false }),
  },
}));

afterEach(() => vi.restoreAllMocks());

const idAt = ({ state: { open } }: GalleryViewModel, place: number) => {
  const medium = open?.at(place, open.state);
  return typeof medium === "object" ? medium.id : medium;
};

test("the first album opens by itself; its other photos come page by page where somebody looks", async () => {
  await using _ = await startBackend();
  const read = vi.spyOn(PhotoGallery, "listMedia");
  const gallery = new GalleryViewModel("image");
  await gallery.load();
  const open = gallery.state.open!;
  expect(open).toMatchObject({ album: { name: "Gần đây" }, total: 5000, newest: { id: "recent-0" } });

  await Promise.all([open.lookAt(39), open.lookAt(4321), open.lookAt(4322)]);
  expect([39, 40, 4321].map((place) => idAt(gallery, place))).toEqual(["recent-39", undefined, "recent-4321"]);
  expect(read.mock.calls.map(([, skip]) => skip)).toEqual([0, 4320]);

  read.mockRejectedValueOnce(new Error("no answer"));
  await open.lookAt(40);
  expect(idAt(gallery, 40)).toBe("failed");
  await open.lookAt(40);
  expect(idAt(gallery, 40)).toBe("recent-40");
});

test("the album that was chosen last is the one that opens", async () => {
  await using _ = await startBackend();
  const gallery = new GalleryViewModel("image");
  await gallery.albums.load();
  const [, downloads, camera] = gallery.albums.state.value as readonly [Album, Album, Album];
  await Promise.all([gallery.load(), gallery.show(camera), gallery.show(downloads)]);
  expect(gallery.state.open?.album).toBe(downloads);
  expect(idAt(gallery, 0)).toBe("downloads-0");
});

test("some photos are access too; without any, those that the user picks are there", async () => {
  await using world = await startBackend();
  const gallery = new GalleryViewModel("image");
  world.switches.permissions.photos = "limited";
  await gallery.load();
  expect(gallery.state.open?.total).toBe(6);

  const refused = new GalleryViewModel("image");
  world.switches.permissions.photos = "denied";
  await refused.load();
  expect(refused.state).toMatchObject({ access: "denied", open: { album: { name: "Thiết bị này" }, total: 0 } });
});

test("a photo that was taken while the app was away is in the phone's album", async () => {
  vi.spyOn(PhotoGallery, "listAlbums").mockImplementation(phoneLibrary.listAlbums);
  vi.spyOn(PhotoGallery, "listMedia").mockImplementation(phoneLibrary.listMedia);
  const gallery = new GalleryViewModel("image");
  await gallery.albums.load();
  await gallery.show(gallery.albums.state.value![1]!);
  expect(gallery.state.open).toMatchObject({ album: { name: "Camera" }, total: 1 });
  phone.assets.unshift({ id: "image:2", type: "image", albumIds: ["camera"] });
  await gallery.renew();
  expect(gallery.state.open).toMatchObject({ total: 2, newest: { id: "image:2" } });
});
