import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../../core/schema.ts";
import { formData } from "../../core/server/formData.ts";
import { http } from "../../core/server/http.ts";
import { prepareTransport } from "../../core/server/transport.ts";
import { sendFromPhone } from "./phoneTransport.ts";

/** A phone with files of its own, which sends them as they are, and has only files for the page. */
const phone = vi.hoisted(() => {
  const files = new Map<string, Buffer>();
  const append = async ({ path, data }: { path: string; data: string }) => {
    files.set(path, Buffer.concat([files.get(path) ?? Buffer.alloc(0), Buffer.from(data, "base64")]));
    return { uri: path };
  };
  const appendFile = vi.fn<typeof append>(append);
  const send = vi.fn<(request: Record<string, string> & { headers: HeadersInit }) => Promise<object>>(
    async ({ url, method, headers, text, file }) => {
      const body = file === undefined ? text : new Uint8Array(files.get(file)!);
      const answer = await fetch(url!, { method: method!, headers, body: body ?? null });
      if (file !== undefined) files.delete(file);
      files.set("answer", Buffer.from(await answer.arrayBuffer()));
      return { status: answer.status, type: answer.headers.get("Content-Type"), file: "answer" };
    },
  );
  const forget = async ({ file }: { file: string }) => void files.delete(file);
  const stop = vi.fn<(request: { id: string }) => Promise<void>>(async () => {});
  const plugins: Record<string, object> = {
    Filesystem: { writeFile: append, appendFile },
    Requests: { send, stop, forget, stayAwake: async () => {} },
  };
  return { files, plugins, appendFile, send, stop };
});
vi.mock("@capacitor/core", () => ({
  registerPlugin: (name: string) => phone.plugins[name],
  Capacitor: { convertFileSrc: (file: string) => file },
}));
vi.mock("./phoneFile.ts", () => ({
  readPhoneFile: async (file: string) => new File([new Uint8Array(phone.files.get(file)!)], file),
}));

prepareTransport(sendFromPhone);
beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const Echo = s.object({ file: s.string });
const send = (file: File, signal?: AbortSignal) =>
  http.post("/server/echo-form", { body: formData({ file }), answer: Echo, goesOn: true, ...(signal && { signal }) });

test("a form reaches the server whole, after the token was renewed, and leaves nothing on the phone", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  world.sessions.expireAll();
  const text = "Cầu mới ".repeat(200_000);
  const { file } = await send(new File([text], "phim.mp4", { type: "video/mp4" }));
  expect(file === text).toBe(true);
  expect(phone.files.size).toBe(0);
});

test.each([
  ["NOT_SENT", false],
  ["BROKEN", true],
])("a failure that the phone calls %s tells whether the server can have done anything", async (code, isLost) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  phone.send.mockRejectedValueOnce(Object.assign(new Error(code), { code }));
  await expect(http.post("/api/frontend/user/profile")).rejects.toMatchObject({ isLost });
});

test("who gives up while a form is still copied sends nothing, and lets the phone rest", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const end = new AbortController();
  phone.send.mockClear();
  phone.appendFile.mockImplementationOnce(async () => {
    end.abort();
    return { uri: "" };
  });
  const sent = send(new File(["🌾".repeat(200_000)], "phim.mp4"), end.signal);
  await expect(sent).rejects.toMatchObject({ told: true });
  expect(phone.stop).toHaveBeenCalled();
  expect(phone.send).not.toHaveBeenCalled();
  expect(phone.files.size).toBe(0);
});
