import { beforeEach, expect, test, vi } from "vitest";
import { openFile } from "./phoneOpenFile.ts";

/** A phone with a folder for the app's files. */
const phone = vi.hoisted(() => {
  const folder = "file:///data/user/0/app%20files";
  const files = new Map<string, string>();
  const open = vi.fn<(file: { path: string }) => Promise<void>>(async () => {});
  const uriOf = (path: string) => ({ uri: path ? `${folder}/${encodeURIComponent(path)}` : folder });
  const plugins: Record<string, object> = {
    Filesystem: {
      getUri: async ({ path }: { path: string }) => uriOf(path),
      writeFile: async ({ path, data }: { path: string; data: string }) => {
        files.set(path, atob(data));
        return uriOf(path);
      },
    },
    FileViewer: { openDocumentFromLocalPath: open },
  };
  return { files, open, plugins, platform: "android" };
});
vi.mock("@capacitor/core", () => ({ registerPlugin: (name: string) => phone.plugins[name] }));
vi.mock("../platform.ts", () => ({
  get platform() {
    return phone.platform;
  },
}));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test("a file is kept on the phone and shown there, or its user hears why it isn't", async () => {
  const open = () => openFile(new Blob(["thu chi"]), "Quy/lop #1", ".xlsx");
  expect(await open()).toBe("opened");
  expect([...phone.files]).toEqual([["Quy_lop #1.xlsx", "thu chi"]]);
  expect(phone.open).toHaveBeenLastCalledWith({ path: "/data/user/0/app files/Quy_lop #1.xlsx" });
  phone.platform = "ios";
  expect(await open()).toBe("opened");
  expect(phone.open).toHaveBeenLastCalledWith({ path: "file:///data/user/0/app%20files/Quy_lop%20%231.xlsx" });
  phone.open.mockRejectedValueOnce(Object.assign(new Error("none"), { code: "OS-PLUG-FLVW-0010" }));
  expect(await open()).toBe("no-app");
  phone.open.mockRejectedValueOnce(Object.assign(new Error("gone"), { code: "OS-PLUG-FLVW-0004" }));
  expect(await open()).toBe("failed");
});
