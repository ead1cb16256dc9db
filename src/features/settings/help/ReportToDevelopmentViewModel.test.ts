import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { mayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { ReportToDevelopmentViewModel } from "./ReportToDevelopmentViewModel.ts";

vi.mock(import("../../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

test("all errors show at once, and each stays until its field is right", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const form = new ReportToDevelopmentViewModel();
  form.change({ phone: "+84912345678" });
  expect(form.state.errors).toEqual({});
  expect(await form.send()).toBe(false);
  expect(Object.keys(form.state.errors).toSorted()).toEqual(["content", "email", "name", "phone", "topic"]);

  form.change({ phone: "091234567" });
  form.change({ name: " " });
  form.change({ topic: "OTHER" });
  form.change({ email: "không có a còng" });
  expect(Object.keys(form.state.errors).toSorted()).toEqual(["content", "name", "phone"]);
  form.change({ phone: "0912345678" });
  expect(form.state.errors.phone).toBeUndefined();
});

test("a report arrives with its pictures or not at all, and fills in only what wasn't typed", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const form = new ReportToDevelopmentViewModel();
  form.change({ name: "Lan ", topic: "SUGGEST_SOLUTION", content: "Chữ to hơn", images: [photoFile(), photoFile()] });
  await form.loadData();
  navigator.restart(undefined);

  // Neither a session without its id nor another yes than the usual one is a success.
  for (const [path, status, words] of [
    ["media/session/init-upload", 200, "error-message"],
    ["developer-feedback", 202, "error-message"],
    ["developer-feedback", 504, "may-have-arrived"],
  ] as const) {
    world.switches.faults.push({ path, status, body: {}, times: 1 });
    expect(await form.send()).toBe(false);
    expect(showErrorMessage).toHaveBeenLastCalledWith(t(`report-to-development.report-${words}`));
    expect(mayHaveArrived()).toBe(words === "may-have-arrived"); // else who leaves reads that it isn't sent
  }
  expect(showErrorMessage).toHaveBeenCalledTimes(3);
  expect(world.feedback).toEqual([]);

  expect(await form.send()).toBe(true);
  form.change({ images: [] });
  expect(await form.send()).toBe(true);
  const texts = { fullName: "Lan ", phoneNumber: "", email: "lan@example.com", topicType: "2" };
  expect(world.feedback).toMatchObject([
    { ...texts, pictures: [{ caption: "anh.jpg" }, { caption: "anh.jpg" }] },
    { ...texts, pictures: [] },
  ]);
});
