import { afterEach, expect, test, vi } from "vitest";
import { getFile, listAlbums, listMedia } from "./applePhotoLibrary.ts";

/** An iPhone with two albums, whose app can copy a photo as it looks now, and see its own copies. */
const phone = vi.hoisted(() => {
  const folder = "capacitor://localhost/_capacitor_file_/Caches/";
  const copies = new Map<string, string>();
  const albums: Record<string, readonly string[]> = { "": ["3", "2", "1"], zalo: ["2"] };
  const plugins: Record<string, object> = {
    PhotoAlbums: {
      list: async () => ({ albums: [{ id: "zalo", name: "Zalo", count: 1, newest: "2" }] }),
      open: async ({ id, start, count }: { id: string; start: number; count: number }) => {
        const all = albums[id]!;
        const ids = all.slice(start, start + count);
        return { ids, created: ids.map(() => 0), total: all.length };
      },
    },
    PhotoFiles: {
      getSize: async () => ({}),
      get: async ({ id }: { id: string }) => {
        copies.set("1.HEIC", `${id}, cropped`);
        return { uri: "file:///Caches/1.HEIC" };
      },
    },
    Filesystem: { deleteFile: async ({ path }: { path: string }) => copies.delete(path) },
  };
  return { folder, copies, plugins };
});
vi.mock("@capacitor/core", () => ({
  registerPlugin: (name: string) => phone.plugins[name],
  Capacitor: { convertFileSrc: (uri: string) => uri.replace("file:///Caches/", phone.folder) },
}));
vi.mock("@capgo/capacitor-photo-library", () => ({}));
vi.mock("../platform.ts", () => ({ platform: "ios", isPhone: true }));

afterEach(() => vi.unstubAllGlobals());

test("an iPhone's albums come with their newest photo, after the one that holds them all", async () => {
  const albums = await listAlbums("image");
  expect(albums.map(({ name, count, newest }) => [name, count, newest?.id])).toEqual([
    ["Gần đây", 3, "3"],
    ["Zalo", 1, "2"],
  ]);
  const pages = await Promise.all(albums.map((album) => listMedia(album, 1)));
  expect(pages.map(({ total, items }) => [total, ...items.map(({ id }) => id)])).toEqual([[3, "2", "1"], [1]]);
});

test("an iPhone gives a photo as its owner has left it, and keeps no copy", async () => {
  vi.stubGlobal("location", new URL("capacitor://localhost/"));
  vi.stubGlobal("fetch", async (address: string) => {
    const content = phone.copies.get(address.slice(phone.folder.length))!;
    return new Response(content, { status: 206, headers: { "Content-Range": `bytes 0-99/${content.length}` } });
  });
  const file = await getFile({ id: "A/L0/001" });
  expect([file.name, await file.text()]).toEqual(["1.HEIC", "A/L0/001, cropped"]);
  await vi.waitFor(() => expect(phone.copies.size).toBe(0));
});
