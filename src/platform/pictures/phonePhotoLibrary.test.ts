import { afterEach, expect, test, vi } from "vitest";
import { getFile } from "./phonePhotoLibrary.ts";

/** An iPhone whose app can copy a photo as it looks now, and see its own copies. */
const phone = vi.hoisted(() => {
  const folder = "capacitor://localhost/_capacitor_file_/Caches/";
  const copies = new Map<string, string>();
  const plugins: Record<string, object> = {
    PhotoFiles: {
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

test("an iPhone gives a photo as its owner has left it, and keeps no copy", async () => {
  vi.stubGlobal("location", new URL("capacitor://localhost/"));
  vi.stubGlobal("fetch", async (address: string) => new Response(phone.copies.get(address.slice(phone.folder.length))));
  const file = await getFile({ id: "A/L0/001", fileName: "IMG_1.HEIC" });
  expect([file.name, await file.text()]).toEqual(["1.HEIC", "A/L0/001, cropped"]);
  await vi.waitFor(() => expect(phone.copies.size).toBe(0));
});
