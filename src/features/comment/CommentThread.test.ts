import { expect, test, vi } from "vitest";
import { fillComments } from "../../../backend/data/fillComments.ts";
import { photoFile, signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { http } from "../../core/server/http.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { events } from "../event/events.ts";
import { EventModel } from "../event/records.ts";
import { FeedList } from "../feed/FeedList.ts";
import { UserClient } from "../profile/UserClient.ts";
import { CommentClient } from "./CommentClient.ts";
import { CommentComposer } from "./CommentComposer.ts";
import { comments, latestComments } from "./comments.ts";
import { CommentThread } from "./CommentThread.ts";
import { likeComment } from "./likeComment.ts";
import type { Comment } from "./records.ts";

const CAMPAIGN = { type: "TARGET", id: "c8" } as const;

const fill = (world: World, count: number, repliesCount = 0) =>
  fillComments(
    world.content.campaigns.find(({ id }) => id === CAMPAIGN.id)!,
    count,
    repliesCount,
  );

const numbers = (list: readonly Comment[] | null | undefined) =>
  latestComments(list).map(({ id }) => (id.includes("-comment-") ? id.split("-comment-")[1]! : id));
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, at) => String(first + at));

test("a thread goes on by itself, and its cards know the newest and the number of all", async () => {
  await using world = await startBackend();
  fill(world, 50, 3);
  const campaign = await DonateClient.getDonateTarget(CAMPAIGN.id);
  campaigns.keep([{ ...campaign, lastComment: null, nbComment: 0 }]);
  const thread = new CommentThread(CAMPAIGN);
  await thread.list.reload();
  expect(campaigns.get("c8")).toMatchObject({ nbComment: 53, lastComment: { id: "c8-comment-0" } });
  while (!thread.list.state.ended) await thread.list.more();
  expect(numbers(thread.list.state.items)).toEqual(from(0, 49));
  expect(thread.list.state.total).toBe(53);
});

test("what was deleted elsewhere leaves every list once its comments are asked for", async () => {
  await using world = await startBackend();
  const posts = new FeedList<number>(UserClient.getUserPost("2"));
  await posts.reload();
  const { post } = posts.state.items!.find((item) => item.post)!;
  world.content.posts.find(({ id }) => id === post!.id)!.deleted = true;
  await new CommentThread({ type: "POST", id: post!.id }).list.reload();
  expect(posts.state.items!.some((item) => item.post?.id === post!.id)).toBe(false);
  posts.dispose();
});

test("around a comment the ways lead on from the rows that came, not from what was written here", async () => {
  await using world = await startBackend();
  const said = fill(world, 100, 12);
  await signIn(world, "lan");
  campaigns.keep([await DonateClient.getDonateTarget(CAMPAIGN.id)]);
  const around = { currentCommentId: "c8-comment-50-6", parentCommentId: "c8-comment-50" };
  const thread = new CommentThread(CAMPAIGN, around);
  const { list } = thread;
  // Whoever comes with a bad connection still gets there.
  world.switches.faults.push({ path: "comment/", status: 500, times: 1 });
  await list.reload();
  expect(list.state.items).toBeUndefined();
  await list.reload();
  const parent = () => comments.get("c8-comment-50")!;
  expect(list.state.items![0]!.id).toBe("c8-comment-50");
  expect(numbers(parent().replies)).toEqual(["50-6", "50-7"]);
  expect(thread.state).toMatchObject({ isAround: true, goesOn: true, countBack: 50, countNext: 30 });

  const composer = new CommentComposer();
  composer.write("Mới");
  expect(await composer.send(thread)).toBe(true);
  composer.reply(parent());
  composer.write("Trả lời");
  expect(await composer.send(thread)).toBe(false);
  const [mine, reply] = [list.state.items![0]!.id, parent().replies![0]!.id];
  // A reply is never the newest comment.
  expect(campaigns.get("c8")).toMatchObject({ nbComment: 114, lastComment: { id: mine } });

  await thread.loadReplies("earlier", parent());
  await thread.loadReplies("more", parent());
  const replies = parent().replies!.map(({ id }) => id);
  expect(replies).toEqual([reply, ...from(0, 11).map((each) => `c8-comment-50-${each}`)]);
  expect(parent()).toMatchObject({ repliesCountBack: 0, repliesCountNext: 0, repliesTotal: 13 });

  // The mark for earlier ones is deleted, here and by others.
  await thread.remove(list.state.items![1]!, undefined);
  said.find(({ id }) => id === "c8-comment-51")!.deleted = true;
  while (list.state.hasEarlier) await list.moreAbove();
  expect(list.state.items!.map(({ id }) => id).slice(0, 52)).toEqual([
    mine,
    ...from(0, 49).map((each) => `c8-comment-${each}`),
    "c8-comment-51",
  ]);

  await list.reload();
  expect(numbers(list.state.items).slice(1)).toEqual(from(0, 18));
  expect(thread.state.isAround).toBe(false);
});

test("what is deleted leaves the thread and the cards once the server has done it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  fill(world, 0);
  const event = await http.get("/api/frontend/event/e1", { answer: EventModel });
  events.keep([event]);
  fillComments(
    world.content.events.find(({ id }) => id === "e1")!,
    0,
  );
  const owner = { type: "EVENT", id: "e1" } as const;
  const thread = new CommentThread(owner);
  await thread.list.reload();
  expect(events.get("e1")).toMatchObject({ nbComment: 0, lastComment: null, lastComments: [] });
  for (const text of ["một", "hai", "ba"])
    thread.add(await CommentClient.commentPost(owner, { comment: text, photoBase64: null }));
  const [third, second, first] = thread.list.state.items!;
  expect(events.get("e1")).toMatchObject({ nbComment: 3, lastComments: [{ comment: "ba" }, { comment: "hai" }] });

  const say = (comment: string) => CommentClient.replyComment(third!.id, { comment, photoBase64: null });
  for (const text of ["1", "2", "3", "4"]) await say(text);
  await thread.list.reload();
  const parent = () => comments.get(third!.id)!;
  expect(thread.list.state.total).toBe(7);
  for (const reply of parent().replies!) {
    await CommentClient.deleteCommentPost(reply.id);
    await thread.remove(reply, parent());
  }
  // Both that were there are gone: the others take their place, with their counts.
  expect(parent()).toMatchObject({
    repliesTotal: 2,
    repliesCountNext: 0,
    replies: [{ comment: "2" }, { comment: "1" }],
  });

  await CommentClient.deleteCommentPost(third!.id);
  await thread.remove(third!, undefined);
  expect(thread.list.state.total).toBe(2);
  expect(events.get("e1")).toMatchObject({ nbComment: 2, lastComments: [{ id: second!.id }, { id: first!.id }] });
});

test("an edit says what becomes of the picture, and changes nothing else", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  fill(world, 0);
  const thread = new CommentThread(CAMPAIGN);
  await thread.list.reload();
  const composer = new CommentComposer();
  composer.attach(photoFile());
  await composer.send(thread);
  const id = thread.list.state.items![0]!.id;
  const now = () => comments.get(id)!;
  const { photo } = now();
  expect(now()).toMatchObject({ comment: null, photo: expect.stringContaining("/server/uploads/") as string });
  await likeComment(now(), true);

  composer.edit(now());
  composer.write("Có ảnh");
  // The server has made it, although the answer gets lost.
  world.switches.faults.push({ path: "comment/", method: "PUT", losesAnswer: true, times: 1 });
  await composer.send(thread);
  expect(now()).toMatchObject({ comment: "Có ảnh", photo, liked: true, likeCount: 1 });

  // Who replies instead keeps the words, but can't send the stored picture.
  composer.edit(now());
  composer.reply(now());
  expect(composer.state).toMatchObject({ text: "Có ảnh", image: undefined, edited: undefined });

  composer.edit(now());
  composer.write("");
  await composer.send(thread);
  expect(now()).toMatchObject({ comment: "", photo });

  composer.edit(now());
  composer.write("Hết ảnh");
  composer.attach(undefined);
  await composer.send(thread);
  expect(now().photo).toBeNull();

  // Another phone has deleted it: the words stay, as those of a new comment.
  composer.edit(now());
  composer.write("Còn đây");
  await CommentClient.deleteCommentPost(id);
  const sent = vi.spyOn(CommentClient, "editCommentPost");
  await composer.send(thread);
  expect(sent).toHaveBeenCalledOnce(); // a refusal is an answer
  expect(composer.state).toMatchObject({ text: "Còn đây", edited: undefined });
  expect(thread.list.state).toMatchObject({ items: [], total: 0 });
});

test("a half-written comment waits until an older one was edited, or the edit was given up in whichever way", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  fill(world, 1);
  const thread = new CommentThread(CAMPAIGN);
  await thread.list.reload();
  const [other] = thread.list.state.items!;
  thread.add(await CommentClient.commentPost(CAMPAIGN, { comment: "Cũ", photoBase64: null }));
  const mine = () => comments.get(thread.list.state.items![0]!.id)!;

  const composer = new CommentComposer();
  const image = photoFile();
  composer.reply(other!);
  composer.write("Dở dang");
  composer.attach(image);
  const begun = { text: "Dở dang", image, replied: other, edited: undefined };

  composer.edit(mine());
  composer.write("Mới");
  composer.edit(mine()); // once more
  composer.write("Mới hơn");
  await composer.send(thread);
  expect(mine().comment).toBe("Mới hơn");
  expect(composer.state).toMatchObject(begun);

  composer.edit(mine());
  composer.cancel();
  expect(composer.state).toMatchObject(begun);

  composer.edit(mine());
  composer.reply(mine());
  expect(composer.state).toMatchObject({ ...begun, replied: mine() });

  // What the edit had become is worth as much, and goes first.
  composer.edit(mine());
  composer.write("Đổi ý");
  composer.reply(other!);
  expect(composer.state).toMatchObject({ text: "Đổi ý", replied: other });
  await composer.send(thread);
  expect(composer.state).toMatchObject({ text: "Dở dang", image });
});

test("what is written on while a comment is on its way stays in its field", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [thread, composer] = [new CommentThread(CAMPAIGN), new CommentComposer()];
  await thread.list.reload();
  composer.write("Cố lên");
  const sent = composer.send(thread);
  composer.write("Cố lên nhé");
  expect([await sent, thread.list.state.items![0]!.comment]).toEqual([true, "Cố lên"]);
  expect(composer.state.text).toBe("Cố lên nhé");

  const next = composer.send(thread);
  const [answered] = thread.list.state.items!;
  composer.reply(answered!);
  await next;
  expect(composer.state).toMatchObject({ text: "", replied: answered });
});

test("a comment that is refused late ends no other one that its author has gone on to", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const [thread, composer] = [new CommentThread(CAMPAIGN), new CommentComposer()];
  await thread.list.reload();
  const [first, second] = await Promise.all(
    ["Một", "Hai"].map((comment) => CommentClient.commentPost(CAMPAIGN, { comment, photoBase64: null })),
  );
  composer.edit(first!);
  composer.write("Một sửa");
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: `comment/${first!.id}`, method: "PUT", until, times: 1 }];
  const sent = composer.send(thread);
  await vi.waitUntil(() => world.switches.faults.length === 0);
  await CommentClient.deleteCommentPost(first!.id);
  await thread.remove(first!, undefined);
  const { total } = thread.list.state;
  composer.edit(second!);
  composer.write("Hai sửa");
  answer();
  await sent;
  expect(composer.state).toMatchObject({ edited: second, text: "Hai sửa" });
  expect(thread.list.state.total).toBe(total);
});

test("a photo that may have arrived with a comment is taken away when its author takes it out again", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const [thread, composer] = [new CommentThread(CAMPAIGN), new CommentComposer()];
  await thread.list.reload();
  const mine = await CommentClient.commentPost(CAMPAIGN, { comment: "Một", photoBase64: null });
  const isPhotoThere = async () => Boolean((await thread.readNow(mine)).photo);
  composer.edit(mine);
  composer.attach(photoFile());
  world.switches.faults = [{ path: "comment/", method: "PUT", losesAnswer: true, times: 2 }];
  await composer.send(thread);
  expect(await isPhotoThere()).toBe(true);
  composer.attach(undefined);
  await composer.send(thread);
  expect(await isPhotoThere()).toBe(false);
});

test("a thread that is open twice stays the same, and an answer from before a comment takes it back nowhere", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  fill(world, 4, 2);
  campaigns.keep([await DonateClient.getDonateTarget(CAMPAIGN.id)]);
  const beneath = new CommentThread(CAMPAIGN, { currentCommentId: "c8-comment-2" });
  const thread = new CommentThread(CAMPAIGN);
  await Promise.all([beneath.list.reload(), thread.list.reload()]);
  const say = (comment: string) => CommentClient.commentPost(CAMPAIGN, { comment, photoBase64: null });
  const shown = ({ list: { state } }: CommentThread) => [state.total, ...state.items!.map(({ id }) => id)];

  const mine = await say("Mới");
  thread.add(mine);
  const parent = comments.get("c8-comment-2")!;
  thread.addReply(parent, await CommentClient.replyComment(parent.id, { comment: "Vâng", photoBase64: null }));
  expect(shown(beneath)).toEqual([8, mine.id, "c8-comment-2", "c8-comment-3"]);
  // Not even loaded there.
  await thread.remove(comments.get("c8-comment-0")!, undefined);
  await thread.remove(mine, undefined);
  expect(shown(beneath)).toEqual([6, "c8-comment-2", "c8-comment-3"]);
  expect(thread.list.state.total).toBe(6);

  const older = await CommentClient.getPostComments(CAMPAIGN);
  const newest = await say("Mới hơn");
  vi.spyOn(CommentClient, "getPostComments").mockResolvedValueOnce(older);
  const refreshed = thread.list.reload();
  thread.add(newest);
  await refreshed;
  expect(campaigns.get(CAMPAIGN.id)).toMatchObject({ nbComment: 7, lastComment: { id: newest.id } });
});

test("replies that arrive amid a refresh keep the way to those above them", async () => {
  await using world = await startBackend();
  fill(world, 4, 45);
  const thread = new CommentThread(CAMPAIGN, { currentCommentId: "c8-comment-2-20", parentCommentId: "c8-comment-2" });
  await thread.list.reload();
  const parent = () => comments.get("c8-comment-2")!;
  expect(parent()).toMatchObject({ repliesCountBack: 20, repliesCountNext: 23 });
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults.push({ path: "comment/", until, times: 1 });
  const refresh = thread.list.reload();
  await vi.waitUntil(() => world.switches.faults.length === 0);
  await thread.loadReplies("more", parent());
  answer();
  await refresh;
  expect(numbers(parent().replies)[0]).toBe("2-20");
  expect(parent()).toMatchObject({ repliesCountBack: 20, repliesCountNext: 3 });
});

test("who reads older replies reads on when the thread brings a new one, unless some of them are gone", async () => {
  await using world = await startBackend();
  const { replies } = fill(world, 2, 12)[1]!;
  const thread = new CommentThread(CAMPAIGN);
  await thread.list.reload();
  const parent = () => comments.get("c8-comment-1")!;
  expect(numbers(parent().replies)).toHaveLength(2);
  await thread.loadReplies("more", parent());
  replies.unshift({ ...replies[0]!, id: "new" });
  await thread.list.renew();
  expect(numbers(parent().replies)).toEqual(["new", ...from(0, 11).map((number) => `1-${number}`)]);
  expect(parent().repliesCountNext).toBe(0);

  replies.at(-1)!.deleted = true;
  await thread.list.renew();
  expect(numbers(parent().replies)).toEqual(["new", "1-0"]);
  expect(parent().repliesCountNext).toBe(10);
});
