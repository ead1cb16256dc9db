import { beforeEach, expect, test, vi } from "vitest";
import { PostClient } from "../../../src/features/feed/PostClient.ts";
import type { CreatePostRequest } from "../../../src/features/feed/records.ts";
import { MilestoneClient } from "../../../src/features/journey/MilestoneClient.ts";
import { uploadMedia } from "../../../src/features/media/upload/uploadMedia.ts";
import { photoFile, signIn, startBackend } from "../../testing.ts";

vi.mock(import("../../../src/widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const nobodys = { content: null, donateTargetId: null };

test("posts of each kind are taken in, read back and replaced, by their author alone", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const me = world.person("nangam")!;
  const campaign = world.content.campaigns.find(({ owner }) => owner === me)!;
  const others = world.content.campaigns.find(({ owner }) => owner !== me)!;
  const link = "https://example.org/bao/danh-sach-ky-nhan";
  expect(await PostClient.getLinkMetadata(link)).toMatchObject({ title: "Danh sách ký nhận quà Tết", image: null });

  const mediaUploadSessionId = await uploadMedia([photoFile(), photoFile(4)], "POST");
  const requests: CreatePostRequest[] = [
    { content: null, type: "MEDIA", mediaUploadSessionId, donateTargetId: campaign.id },
    { content: "Đọc nhé", type: "LINK", link },
    { content: "Chào cả nhà", type: "BACKGROUND", backgroundId: (await PostClient.loadListPostBackground())[4]!.id },
  ];
  const made = [];
  for (const request of requests) made.push(await PostClient.createPost(request));
  expect(made).toMatchObject([
    { content: null, subType: "PHOTO", medias: [{}, {}], donateTarget: { id: campaign.id } },
    { link: { url: link, photo: null } },
    { background: { type: "BASIC" } },
  ]);

  const [photos] = made;
  const removeMediaIds = [photos!.medias![0]!.id];
  await PostClient.editPost(photos!.id, () => ({ content: "Mới", type: "MEDIA", removeMediaIds }));
  expect(made.map(({ nbLike, liked }) => [nbLike, liked])).toEqual(made.map(() => [0, false]));
  expect(await PostClient.getPostById(photos!.id)).toMatchObject({
    content: "Mới",
    medias: [{ id: photos!.medias![1]!.id }],
    donateTarget: null,
  });

  for (const [request, errorCode] of [
    [{ ...nobodys, type: "MEDIA", mediaUploadSessionId }, "invalid-media-upload-session-id"],
    [{ ...nobodys, type: "LINK", link: "example" }, "invalid-link"],
    [{ ...nobodys, type: "LINK", link: "https://example.org/khac" }, "can-not-preview-link"],
    [{ content: " ", type: "BACKGROUND", backgroundId: "x" }, "invalid-content"],
    [{ content: "Của ai?", type: "LINK", link, donateTargetId: others.id }, "invalid-donate-target-id"],
  ] as const)
    await expect(PostClient.createPost(request)).rejects.toMatchObject({ errorCode });
  await signIn(world, "lan");
  await expect(PostClient.editPost(photos!.id, () => ({ ...nobodys, type: "MEDIA" }))).rejects.toMatchObject({
    errorCode: "permission-denied",
  });
});

test("a milestone keeps its photo but not its campaign when an edit names neither", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const donateTargetId = world.content.campaigns.find(({ owner }) => owner.username === "nangam")!.id;
  const request = { name: "Cầu thông xe", content: "Nhịp cuối", milestoneTime: "2024-03-05 00:00:00" };
  const photoBase64 = "data:image/jpeg;base64,/9j/";
  const { id, photo, donateTarget } = await MilestoneClient.createMilestone({
    ...request,
    photoBase64,
    donateTargetId,
  });
  expect(donateTarget?.id).toBe(donateTargetId);
  await MilestoneClient.updateMilestone(id, () => request);
  const read = await MilestoneClient.getMileStoneById(id);
  expect(read).toMatchObject({ photo, donateTarget: null, milestoneTime: "2024-03-05T00:00:00" });
});
