import { beforeEach, expect, test, vi } from "vitest";
import { Media } from "../src/core/records/media.ts";
import { UserSimple } from "../src/core/records/users.ts";
import * as s from "../src/core/schema.ts";
import { http } from "../src/core/server/http.ts";
import { setTokenInfo } from "../src/core/server/session.ts";
import { settings } from "../src/core/settings.ts";
import { DonateClient } from "../src/features/campaign/DonateClient.ts";
import { Comment } from "../src/features/comment/records.ts";
import { EventModel } from "../src/features/event/records.ts";
import { FeedInfo, PostInfo } from "../src/features/feed/records.ts";
import { CharityJourneyModel, MilestoneModel } from "../src/features/journey/records.ts";
import { MediaClient } from "../src/features/media/MediaClient.ts";
import { UserClient } from "../src/features/profile/UserClient.ts";
import { RankingClient } from "../src/features/ranking/RankingClient.ts";
import { CategorySituation, Situation } from "../src/features/situation/records.ts";
import { photoFile, signIn, startBackend } from "./testing.ts";

const warnings = vi.spyOn(console, "warn").mockImplementation(() => {});

beforeEach(() => void warnings.mockClear());

const API = "/api/frontend";
const listOf = <Item>(item: s.Schema<Item>) => s.object({ list: s.array(item) });

/** Lists of all areas, each with the record that its items are read as. */
const LISTS: readonly (readonly [path: string, item: s.Schema<unknown>])[] = [
  ["event/search?status=0&pageSize=20", EventModel],
  ["event/list-follow?filter&status&keyword&pageSize=10&userId=1000", EventModel],
  ["milestone/search?pageSize=20&pageNumber=1&userId&donateTargetId", MilestoneModel],
  ["journey?donateTargetId=c1&pageNumber=1", CharityJourneyModel],
  ["comment/V1?pageSize=20&donateTargetId=c1", Comment],
  ["post/top-video?pageSize=20&pageNumber=1&keyword=", PostInfo],
  ["post/list-video?pageSize=20&nextPageId=p1", PostInfo],
  ["circumstance/get-category-and-category-sub", CategorySituation],
  ["distribution-report/3/list?pageSize=10&pageNumber=1", s.object({ id: s.string, totalAmountSpent: s.number })],
  [
    "expenditure/search?idDistribution=report-c1&amountLess10m=false&amountFrom10mTo100m=false&amountFrom100mTo500m=false&amountFrom500mTo1000m=false&amountGressEqual1000m=false",
    s.object({ id: s.string, businessDate: s.string }),
  ],
];

test("every list holds what its record asks for", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  for (const [path, item] of LISTS) {
    const { list } = await http.get(`${API}/${path}`, { answer: listOf(item) });
    expect(list.length, path).toBeGreaterThan(path.includes("list-follow") ? -1 : 0);
  }
  const one = async <Item>(path: string, answer: s.Schema<Item>) => http.get(`${API}/${path}`, { answer });
  await one("event/e1", EventModel);
  await one("milestone/m1", MilestoneModel);
  await one("journey/j-c1-1", CharityJourneyModel);
  await one("circumstance/s-c1-1", Situation);
  expect(warnings).not.toHaveBeenCalled();
});

test("every question about users has its answer, without an item that doesn't decode", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const { list: donations } = await UserClient.getMyDonation("COMPLETED");
  const lists: Record<string, { readonly length: number }> = {
    donations,
    campaigns: (await DonateClient.getListDonateTarget("ON_GOING", "3")).list,
    donators: (await UserClient.getDonateTargetListDonator("c1", "", null)).list,
    campaignDonations: (await UserClient.getDonateTargetListDonation("c1", "", null)).list,
    userDonators: (await UserClient.getListDonator(null, "3")).list,
    userDonations: (await UserClient.getListDonation(null, "3")).list,
    medias: (await UserClient.getUserMedias(10, "3")).list,
    posts: (await UserClient.getUserPost("3")()).items,
    people: await RankingClient.getTopAccountIndividualOrOrgFundraising("INDIVIDUAL"),
    organisations: (await RankingClient.getAccountIndividualOrOrgFundraising("", "ORG")()).items,
    likers: (await UserClient.getUsersListLikedPost(world.content.posts[0]!.id)).list,
  };
  for (const [name, list] of Object.entries(lists)) expect(list.length, name).toBeGreaterThan(0);
  expect(await UserClient.getDonateResponseById(donations[0]!.id)).toEqual(donations[0]);
  const { mostDonator } = await UserClient.getTopDonatorDonateTarget("c1");
  expect(mostDonator!.amount).toBeGreaterThan(0);
  await UserClient.getTopDonatorUserPage("3");
  expect(warnings).not.toHaveBeenCalled();
});

test("what somebody saved is listed by kind", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const photos = world.content.posts.find(({ medias }) => medias[0]?.type === "PHOTO")!;
  for (const [id, type, kind] of [
    [photos.id, "MEDIA", "POST"],
    ["c1", "DONATE_TARGET", "DONATE_TARGET"],
    ["e1", "EVENT", "EVENT"],
    ["m1", "MILESTONE", "MILESTONE"],
  ] as const)
    await http.post(`${API}/activity-save/${id}/save?saveTypeParam=${type}&objectTypeParam=${kind}`);
  const saved = async (type: string, subType?: string) =>
    (await UserClient.getListMyActivitySaved(type, subType)).list.map(
      ({ post, donateTarget, eventFrontendDto, milestoneFrontendDto }) =>
        (post ?? donateTarget ?? eventFrontendDto ?? milestoneFrontendDto)!.id,
    );
  expect(await saved("")).toEqual(["m1", "e1", "c1", photos.id]);
  expect(await saved("EVENT")).toEqual(["e1"]);
  expect(await saved("MEDIA", "VIDEO")).toEqual([]);
});

test("money arrives: announced, paid, and then part of every sum", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const before = await DonateClient.getDonateTarget("c8");
  const gift = {
    amount: 250_000,
    message: "Cố lên!",
    donateTargetId: "c8",
    incognito: true,
    userFullname: null,
    userEmail: null,
  };
  const Announced = s.object({ id: s.string, payment: s.object({ paymentAmount: s.oneOf([250_000]) }) });
  const { id } = await http.post(`${API}/user/2/donate`, { body: gift, answer: Announced });
  expect((await UserClient.getMyDonation("PENDING")).list.map((each) => each.id)).toContain(id);
  expect((await DonateClient.getDonateTarget("c8")).actualAmount).toBe(before.actualAmount);
  await http.post(`/server/switches/pay/${id}`);
  const after = await DonateClient.getDonateTarget("c8");
  expect(after.actualAmount).toBe(before.actualAmount! + 250_000);
  expect(after.recentDonators![0]).toMatchObject({ user: null, userName: null, incognito: true });
  const toAnother = http.post(`${API}/user/3/donate`, { body: gift });
  await expect(toAnother).rejects.toMatchObject({ errorCode: "invalid-donate-target-id" });
});

test("a gift moves to another campaign of the same owner, with its money", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const raised = async (id: string) => (await DonateClient.getDonateTarget(id)).actualAmount!;
  const [from, to] = [await raised("c8"), await raised("c7")];
  const gift = (await UserClient.getDonateTargetListDonation("c8", null, null)).list.at(-1)!;
  await UserClient.updateDonateResponse(gift.id, () => ({ description: "Cho mái trường", donateTargetId: "c7" }));
  expect([await raised("c8"), await raised("c7")]).toEqual([from - gift.amount, to + gift.amount]);
  const { message } = gift;
  expect(await UserClient.getDonateResponseById(gift.id)).toMatchObject({ message, description: "Cho mái trường" });
  const toOthers = UserClient.updateDonateResponse(gift.id, () => ({ description: "", donateTargetId: "c1" }));
  await expect(toOthers).rejects.toMatchObject({ errorCode: "invalid-donate-target-id" });
});

test("a companion asks, is accepted by the owner alone, and then stands everywhere", async () => {
  await using world = await startBackend();
  world.content.campaigns.find(({ id }) => id === "c8")!.autoConfirm = false;
  await signIn(world, "lan");
  const request = { body: { targetAmount: 5_000_000, donateTargetId: "c8" }, answer: s.object({ id: s.string }) };
  const { id } = await http.post(`${API}/companion`, request);
  const status = async () => (await DonateClient.getDonateTarget("c8")).companionStatus;
  expect(await status()).toBe(1);
  expect((await UserClient.getCampaigns("1", "ACCOMPANYING")()).items).toEqual([]);
  const accept = () =>
    http.put(`${API}/companion/${id}/update-status`, { body: { status: 2, deleteReason: null, cancleReason: null } });
  await expect(accept()).rejects.toMatchObject({ errorCode: "permission-denied" });
  await signIn(world, "quan");
  await accept();
  expect((await UserClient.getListCompanionDonateTarget(true)()).items.map((each) => each.id)).toContain("c8");
  await signIn(world, "lan");
  expect(await status()).toBe(2);
  expect((await UserClient.getCampaigns("1", "ACCOMPANYING")()).items).toMatchObject([{ id, donateTargetId: "c8" }]);
});

test("an owner is told once who likes something, in the list and by push", async () => {
  await using world = await startBackend();
  const pushed: Record<string, string>[] = [];
  world.listeners.set("2", new Set([(message) => pushed.push(message)]));
  await signIn(world, "lan");
  const { id } = world.content.posts.find(({ owner }) => owner.id === "2")!;
  for (const wish of ["like", "unlike", "like"]) await http.put(`${API}/post/${id}/${wish}`);
  expect(pushed).toMatchObject([{ type: expect.stringMatching(/LIKE_POST$/), postId: id, title: "Nguyễn Thị Lan" }]);

  await signIn(world, "quan");
  const Unread = s.object({ nbUnread: s.int });
  const count = async () => (await http.get(`${API}/notification/count-unread`, { answer: Unread })).nbUnread;
  const before = await count();
  const Row = s.object({ id: s.string, actor: s.nullish(UserSimple), post: s.nullish(PostInfo) });
  const { list } = await http.get(`${API}/notification/v5?pageSize=20`, { answer: listOf(Row) });
  expect(list).toHaveLength(20);
  expect(list[0]).toMatchObject({ actor: { id: "1" }, post: { id } });
  await http.put(`${API}/notification/mark-as-read`, { body: { notificationId: list[0]!.id } });
  expect(await count()).toBe(before - 1);
  await http.put(`${API}/notification/mark-as-read-all`);
  expect(await count()).toBe(0);
});

test("an answer to an invitation counts once, under its own word", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const read = () => http.get(`${API}/event/e1`, { answer: EventModel });
  const { followsTotal, nbParticipate = 0 } = await read();
  for (const status of ["FOLLOW", "FOLLOW", "WILL_PARTICIPATE"])
    await http.put(`${API}/event/e1/follow?status=${status}`);
  expect(await read()).toMatchObject({ status: "WILL_PARTICIPATE", followed: false, followsTotal });
  expect((await read()).nbParticipate).toBe(nbParticipate! + 1);
  await http.put(`${API}/event/e1/unfollow`);
  expect(await read()).toMatchObject({ status: null, nbParticipate });
});

test("photos reach a campaign by a session, and only from its owner", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const id = await MediaClient.initMediaUpload("DONATE_TARGET");
  await MediaClient.uploadMedia(id, photoFile(), "Cầu mới");
  const sendMore = () => MediaClient.uploadMedia(id, photoFile());
  await signIn(world, "lan");
  await expect(sendMore()).rejects.toMatchObject({ errorCode: "invalid-media-upload-session-id" });
  await signIn(world, "quan");
  await MediaClient.completeUploadMedia(id);
  await expect(sendMore()).rejects.toMatchObject({ errorCode: "invalid-media-upload-session-id" });
  const body = { donateTargetId: "c8", mediaUploadSessionId: id, removeMediaIds: ["c8-photo-1"] };
  await signIn(world, "lan");
  const update = () =>
    http.post(`${API}/donate-target/c8/update-photos`, { body, answer: s.object({ medias: s.array(Media) }) });
  await expect(update()).rejects.toMatchObject({ errorCode: "permission-denied" });
  await signIn(world, "quan");
  const { medias } = await update();
  expect(medias).toHaveLength(8);
  expect(medias.at(-1)).toMatchObject({ caption: "Cầu mới", type: "PHOTO" });
  expect(medias.map((each) => each.id)).not.toContain("c8-photo-1");
  await expect(update()).rejects.toMatchObject({ errorCode: "invalid-media-upload-session-id" });
  const remove = http.delete(`${API}/donate-target/c8/delete`);
  await expect(remove).rejects.toMatchObject({ errorCode: "donate-target-has-been-donate" });
});

test("one's own photos can be deleted one by one, and a post of photos goes with its last", async () => {
  await using world = await startBackend();
  const post = world.content.posts.find(({ type, medias }) => type === "MEDIA" && medias.length > 1)!;
  const [first, ...others] = post.medias;
  await signIn(world, "lan");
  await MediaClient.deletePhoto(first!.id); // somebody else's, which doesn't exist for Lan
  expect(post.medias).toEqual([first, ...others]);
  await setTokenInfo(world.sessions.start(post.owner));
  await MediaClient.deletePhoto(first!.id);
  expect(post.medias).toEqual(others);
  for (const { id } of others) await MediaClient.deletePhoto(id);
  expect(post.deleted).toBe(true);
});

test("a player gets the part of a video that it asks for", async () => {
  await using _world = await startBackend();
  const read = (range: string) =>
    fetch(`${settings.api_server_url}/server/videos/bien.webm`, { headers: { Range: range } });
  const size = Number((await read("bytes=0-0")).headers.get("Content-Range")!.split("/")[1]);
  for (const [range, status, length] of [
    ["bytes=100-199", 206, 100],
    ["bytes=100-", 206, size - 100],
    ["bytes=-50", 206, 50],
    [`bytes=${size}-`, 416, 0],
    ["", 200, size],
  ] as const) {
    const answer = await read(range);
    expect([answer.status, (await answer.arrayBuffer()).byteLength], range).toEqual([status, length]);
  }
});

test("the feed for measuring holds photo posts only", async () => {
  await using world = await startBackend();
  world.showPhotosOnly(30);
  const { list } = await http.get(`${API}/feed/v2?pageSize=50&video=1`, { answer: listOf(FeedInfo) });
  expect(list.map(({ post }) => post!.medias!.length)).toEqual(Array(30).fill(1));
});
