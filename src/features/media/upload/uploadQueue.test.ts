import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend, videoFile } from "../../../../backend/testing.ts";
import { BusinessException, OutdatedException } from "../../../core/server/failures.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { MediaClient } from "../MediaClient.ts";
import { uploadQueue } from "./uploadQueue.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const sendPhoto = (sessionId: string, ratio = 1, file = photoFile()) =>
  uploadQueue.upload({ sessionId, type: "IMAGE_MESSAGE", file, ratio });

test("a video gets its cover; a chat's photos keep their order; an expired token is renewed", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const video = await MediaClient.initMediaUpload("POST");
  const chat = await MediaClient.initMediaUpload("POST");
  world.sessions.expireAll();
  const [mediaId, ...photos] = await Promise.all([
    uploadQueue.upload({ sessionId: video, type: "VIDEO", file: videoFile() }),
    ...[0.75, 1, 1.5].map((ratio) => sendPhoto(chat, ratio)),
  ]);
  await uploadQueue.upload({ sessionId: video, type: "THUMBNAIL_VIDEO", file: photoFile(), mediaId, ratio: 0.5625 });

  expect(world.uploadSessions.get(video)!.medias).toMatchObject([{ id: mediaId, type: "VIDEO", ratio: "0.5625" }]);
  const sent = world.uploadSessions.get(chat)!.medias;
  expect(sent.map(({ id }) => id)).toEqual(photos);
  expect(sent.map(({ ratio }) => ratio)).toEqual(["0.75", "1", "1.5"]);
});

test("a session that is given up or that the server refuses takes no more, and another one goes on", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const [cancelled, refused, other] = await Promise.all([1, 2, 3].map(() => MediaClient.initMediaUpload("POST")));
  world.switches.faults.push({ path: `media/session/${cancelled}`, delay: 300 });
  const givenUp = Promise.allSettled([sendPhoto(cancelled!), sendPhoto(cancelled!)]);
  const failed = Promise.allSettled([sendPhoto(refused!, 1, new File(["chữ"], "anh.jpg")), sendPhoto(refused!)]);
  const going = sendPhoto(other!);
  setTimeout(() => uploadQueue.cancel(cancelled!), 100);

  // Nobody has to be told of what they gave up themselves.
  const told = { status: "rejected", reason: { told: true } };
  expect(await givenUp).toMatchObject([told, told]);
  const refusal = { status: "rejected", reason: expect.any(BusinessException) };
  expect(await failed).toMatchObject([refusal, refusal]);
  await going;
  await expect(sendPhoto(cancelled!)).rejects.toMatchObject({ told: true });
  expect(world.uploadSessions.get(refused!)!.medias).toEqual([]);
  expect(world.uploadSessions.get(other!)!.medias).toHaveLength(1);
});

test("signing out ends all uploads", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const id = await MediaClient.initMediaUpload("POST");
  world.switches.faults.push({ path: `media/session/${id}`, delay: 300 });
  const sent = Promise.allSettled([sendPhoto(id), sendPhoto(id)]);
  setTimeout(() => void logoutLocal(), 100);
  const outdated = { status: "rejected", reason: expect.any(OutdatedException) };
  expect(await sent).toMatchObject([outdated, outdated]);
  await expect(sendPhoto(id)).rejects.toBeInstanceOf(OutdatedException);
});
