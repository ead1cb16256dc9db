import { beforeEach, expect, test, vi } from "vitest";
import type { Fault } from "../../../../backend/switches.ts";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage, showToastErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { uploadMedia, uploadMediaFile, uploadMediaGeneral } from "./uploadMedia.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const isPublishable = (world: World) => [...world.uploadSessions.values()].map(({ isComplete }) => isComplete);

/** Lets something happen as the second file of an upload arrives. */
function atSecondFile(world: World, happen: () => Fault | void): void {
  let files = 0;
  const faultFor = (_: string, path: string) => (path.endsWith("/upload") && ++files === 2 && happen()) || undefined;
  vi.spyOn(world.switches, "faultFor").mockImplementation(faultFor);
}

test("photos arrive in order, each with its own words, also when the token runs out between two of them", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  atSecondFile(world, () => world.sessions.expireAll());
  // Phones give different photos the same name.
  const photos = [photoFile(), photoFile(), photoFile()];
  const captions = new Map([
    [photos[0]!, "Cầu cũ"],
    [photos[2]!, "Cầu mới"],
  ]);
  const id = await uploadMedia(photos, "POST", captions);
  const { medias, isComplete } = world.uploadSessions.get(id!)!;
  expect(medias.map(({ caption }) => caption)).toEqual(["Cầu cũ", null, "Cầu mới"]);
  expect(isComplete).toBe(true);

  for (const upload of [uploadMediaGeneral, uploadMediaFile]) {
    const other = await upload(photos);
    expect(world.uploadSessions.get(other!)).toMatchObject({ isComplete: true, medias: { length: 3 } });
  }
});

test.each([
  ["the server fails", (): Fault => ({ path: "", status: 500 })],
  ["the network is lost", () => void (settings.api_server_url = "http://127.0.0.1:1")],
])("when %s in the middle nothing is published, and trying again sends everything anew", async (_, happen) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const url = settings.api_server_url;
  atSecondFile(world, happen);
  const photos = [photoFile(), photoFile(), photoFile()];
  expect(await uploadMedia(photos, "DONATE_TARGET")).toBeUndefined();
  expect(showFailure).toHaveBeenCalledOnce();
  expect(isPublishable(world)).toEqual([false]);

  settings.api_server_url = url;
  const id = await uploadMedia(photos, "DONATE_TARGET");
  expect(isPublishable(world)).toEqual([false, true]);
  expect(world.uploadSessions.get(id!)!.medias).toHaveLength(3);
});

const LIMIT = 15 * 2 ** 20;
test.each([
  ["too large", photoFile(LIMIT), photoFile(LIMIT + 1), "error.oversize-image"],
  ["no picture", photoFile(), new File(["chữ"], "anh.jpg"), "error.invalid-image"],
])("a file that is %s ends the upload, and its reason shows", async (_, taken, refused, message) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  expect(await uploadMedia([taken, refused, photoFile()], "POST")).toBeUndefined();
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t(message));
  expect(showFailure).not.toHaveBeenCalled();
  expect([...world.uploadSessions.values()]).toMatchObject([{ isComplete: false, medias: { length: 1 } }]);
});

test.each([
  ["can't be converted", new File(["\0\0\0\x18ftypheic"], "anh.jpg")], // here nothing reads it
  ["is damaged", photoFile(4)],
])("a photo that %s is left out, which shows; without any other the upload fails", async (_, photo) => {
  vi.stubGlobal("createImageBitmap", async (file: File) => {
    if (file === photo) throw new Error("It can't be unpacked");
    return { close() {} };
  });
  await using world = await startBackend();
  await signIn(world, "quan");
  const id = await uploadMedia([photo, photoFile()], "POST");
  expect(world.uploadSessions.get(id!)).toMatchObject({ isComplete: true, medias: { length: 1 } });
  expect(showToastErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.invalid-image"));

  expect(await uploadMedia([photo], "POST")).toBeUndefined();
  expect(showToastErrorMessage).toHaveBeenCalledTimes(2);
  expect(isPublishable(world)).toEqual([true, false]);
});
