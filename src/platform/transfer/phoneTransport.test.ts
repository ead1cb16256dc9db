import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../../core/schema.ts";
import { formData } from "../../core/server/formData.ts";
import { http } from "../../core/server/http.ts";
import { prepareTransport } from "../../core/server/transport.ts";
import { sendFile } from "./phoneTransport.ts";

/** A phone with files of its own, which it sends as they are, under the type that it is told. */
const phone = vi.hoisted(() => {
  const files = new Map<string, Buffer>();
  const sent: string[] = [];
  let tell: (progress: { url: string; bytes: number }) => void = () => {};
  const append = async ({ path, data }: { path: string; data: string }) =>
    void files.set(path, Buffer.concat([files.get(path) ?? Buffer.alloc(0), Buffer.from(data, "base64")]));

  const uploadFile = async (options: Record<"url" | "path" | "method", string> & { headers: HeadersInit }) => {
    const { url, path, method, headers } = options;
    const content = files.get(path)!;
    sent.push(path);
    tell({ url, bytes: content.length / 2 });
    tell({ url: "another upload", bytes: 1 });
    const answer = await fetch(url, { method, headers, body: new Uint8Array(content) });
    const data = { httpStatus: answer.status, body: await answer.text(), headers: Object.fromEntries(answer.headers) };
    if (!answer.ok) throw Object.assign(new Error("refused"), { data });
    return { responseCode: String(answer.status), response: data.body, headers: data.headers };
  };
  const plugins: Record<string, object> = {
    Filesystem: {
      writeFile: append,
      appendFile: append,
      getUri: async ({ path }: { path: string }) => ({ uri: path }),
      deleteFile: async ({ path }: { path: string }) => void files.delete(path),
    },
    FileTransfer: {
      addListener: async (_: string, listener: typeof tell) => {
        tell = listener;
        return { remove: async () => {} };
      },
      uploadFile,
    },
  };
  return { files, sent, plugins };
});
vi.mock("@capacitor/core", () => ({ registerPlugin: (name: string) => phone.plugins[name] }));

prepareTransport(sendFile);
beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const send = (file: File, options: { onProgress?: (sent: number) => void; signal?: AbortSignal } = {}) => {
  const answer = s.object({ file: s.string });
  return http.post("/server/echo-form", { ...options, body: formData({ file }), answer, goesOn: true });
};

test("a file reaches the server whole, after the token was renewed, and leaves nothing on the phone", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  world.sessions.expireAll();
  const text = "Cầu mới ".repeat(200_000);
  const progress: number[] = [];
  const answer = await send(new File([text], "phim.mp4", { type: "video/mp4" }), {
    onProgress: (sent) => progress.push(sent),
  });
  expect(answer.file === text).toBe(true);
  expect(new Set(phone.sent).size).toBe(2);
  expect(progress).toEqual([0.5, 0.5]);
  expect(phone.files.size).toBe(0);
});

test("a file is also sent for who refuses the phone's storage", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const failure = Object.assign(new Error("denied"), { code: "OS-PLUG-FLTR-0006", data: {} });
  const plugin = phone.plugins.FileTransfer as { uploadFile: () => Promise<void> };
  vi.spyOn(plugin, "uploadFile").mockRejectedValueOnce(failure);
  expect(await send(new File(["phim"], "phim.mp4"))).toEqual({ file: "phim" });
});

test("giving up ends the wait at once, though the phone goes on", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  vi.spyOn(phone.plugins.FileTransfer as { uploadFile: () => Promise<void> }, "uploadFile").mockReturnValue(
    new Promise(() => {}),
  );
  const end = new AbortController();
  setTimeout(() => end.abort(), 100);
  await expect(send(new File(["phim"], "phim.mp4"), { signal: end.signal })).rejects.toMatchObject({ told: true });
});
