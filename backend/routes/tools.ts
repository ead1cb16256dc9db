import { streamSSE } from "hono/streaming";
import * as s from "../../src/core/schema.ts";
import { announcements } from "../announcements.ts";
import { fillComments } from "../data/fillComments.ts";
import { readData, sendFile } from "../files.ts";
import { findGiven } from "../money/given.ts";
import { exampleOf } from "../notices/noticeExamples.ts";
import { develop } from "../pictures/photos.ts";
import { drawPicture } from "../pictures/pictures.ts";
import { sendMessage } from "../rooms.ts";
import { body, query } from "../sent.ts";
import { user, type Backend } from "../server.ts";
import type { Fault } from "../switches.ts";

/** What is no part of the real server: pictures, web pages, push messages, and the switches for trying things. */
export function tools(backend: Backend): void {
  backend.get("/server/pictures/:name/:size", async (call) => {
    // Some pictures got lost, as everywhere.
    if (call.req.param("name").startsWith("lost-")) return call.notFound();
    const [width, height] = call.req.param("size").split(/[x.]/).map(Number);
    const drawing = drawPicture(call.req.param("name"), width ?? 600, height ?? 600);
    // As many file stores do: only who asks from another site is told that its pages may read the picture.
    if (call.req.header("Origin")) call.header("Access-Control-Allow-Origin", "*");
    return call.body(await develop(drawing), 200, { "Content-Type": "image/jpeg", "Cache-Control": "max-age=86400" });
  });

  backend.get("/server/uploads/:number", (call) => {
    const file = call.var.world.uploads[Number(call.req.param("number"))];
    return file ? sendFile(call, file) : call.notFound();
  });

  backend.get("/server/videos/:file{[a-z]+[.](webm|jpg)}", async (call) => {
    const [name, type] = call.req.param("file").split(".");
    const file = await readData(`videos/${name}.${type === "jpg" ? "svg" : type}`).catch(() => undefined);
    if (!file) return call.notFound();
    return type === "jpg"
      ? sendFile(call, await develop(new TextDecoder().decode(file)), "image/jpeg")
      : sendFile(call, file, "video/webm");
  });

  backend.get("/server/push", (call) => {
    const { listeners, pushed } = call.var.world;
    const { id } = user(call);
    const count = () => pushed.get(id)?.length ?? 0;
    // A browser that returns says how many it has heard of.
    const { after = count() } = query(call, { after: s.optional(s.int) });
    return streamSSE(call, async (stream) => {
      const tell = (message: Record<string, string>) =>
        void stream.writeSSE({ data: JSON.stringify(message), id: String(count()) });
      tell({});
      for (const message of pushed.get(id)?.slice(after) ?? []) tell(message);
      listeners.set(id, (listeners.get(id) ?? new Set()).add(tell));
      await new Promise<void>((resolve) => stream.onAbort(resolve));
      listeners.get(id)?.delete(tell);
    });
  });

  backend.post("/server/analytics", async (call) => {
    call.var.world.events.unshift(await body(call, { name: s.string, parameters: s.record(s.unknown) }));
    return call.json({});
  });

  // Say what arrived, for tests of how requests are written.
  backend.get("/server/echo-query", (call) => call.json({ query: new URL(call.req.url).search }));
  backend.post("/server/echo-form", async (call) => {
    user(call);
    const { note, file } = await call.req.parseBody();
    return call.json({
      type: call.req.header("Content-Type"),
      note,
      file: file instanceof File ? await file.text() : null,
    });
  });

  backend.post("/server/switches/faults", async (call) => {
    call.var.world.switches.faults.push(await call.req.json<Fault>());
    return call.json({});
  });
  backend.delete("/server/switches/faults", (call) => {
    call.var.world.switches.faults = [];
    return call.json({});
  });
  backend.post("/server/switches/config", async (call) => {
    call.var.world.switches.config = await call.req.json<Record<string, unknown>>();
    return call.json({});
  });
  backend.post("/server/switches/announce/:what", (call) => {
    const announce = new Map(Object.entries(announcements)).get(call.req.param("what"));
    if (!announce) return call.json({ known: Object.keys(announcements) }, 404);
    Object.assign(call.var.world.switches.config, announce());
    return call.json({});
  });
  backend.post("/server/switches/photo-feed", async (call) => {
    call.var.world.showPhotosOnly((await call.req.json<{ count: number }>()).count);
    return call.json({});
  });
  // Under a post of Quân's, who is told of the one in the middle.
  backend.post("/server/switches/comments", async (call) => {
    const { world } = call.var;
    const { count } = await body(call, { count: s.int });
    const post = world.content.posts.find(({ owner, deleted }) => owner.username === "quan" && !deleted)!;
    const comments = fillComments(post, count, 50);
    for (const [at, comment] of comments.entries()) comment.text += " và nhiều lời khác nữa".repeat(at % 7);
    const { id: commentId, authorId } = comments[Math.floor(count / 2)]!;
    const { id: receiverId, fullname: ownerFullname } = post.owner;
    world.notify(receiverId, {
      type: "ACTIVITY_COMMENT_POST_NOTIFICATION",
      postId: post.id,
      commentId,
      userId: authorId,
      ownerFullname,
      title: world.person(authorId)!.fullname,
      body: "đã bình luận về bài viết của bạn",
    });
    return call.json({ postId: post.id, commentId });
  });
  // The transfer that somebody announced reaches the account.
  backend.post("/server/switches/pay/:donation", (call) => {
    const { world } = call.var;
    const { gift, receiver, campaign } = findGiven(world, call.req.param("donation"));
    gift.paid = true;
    gift.updated = Date.now();
    const donor = gift.incognito || !gift.donorId ? undefined : world.person(gift.donorId);
    const account = receiver.bankAccounts.find(({ defaultAccount }) => defaultAccount);
    world.notify(receiver.id, {
      type: campaign ? "OWNER_DONATE_TARGET_DONATE" : "OWNER_USER_DONATE",
      donateId: gift.id,
      donatedAmount: String(gift.amount),
      donatorNumber: "1",
      ...(account && { bankAccountId: account.id }),
      ...(campaign && { donateTargetId: campaign.id }),
      ...(donor && { userId: donor.id }),
      title: donor?.fullname ?? ((!gift.incognito && gift.name) || "Một người ẩn danh"),
      body: `đã ủng hộ ${gift.amount.toLocaleString("vi-VN")} đồng`,
    });
    if (gift.donorId) {
      world.notify(gift.donorId, {
        type: campaign ? "DONATE_TARGET_THANKS" : "OWNER_THANKS",
        donateId: gift.id,
        ownerId: receiver.id,
        ...(campaign && { donateTargetId: campaign.id }),
        title: receiver.fullname,
        body: "cảm ơn bạn đã ủng hộ",
      });
    }
    if (donor && donor !== receiver) {
      const amount = `${gift.amount.toLocaleString("vi-VN")} đồng`;
      const content = `${donor.fullname} đã ủng hộ ${amount} cho ${campaign?.name ?? receiver.fullname}`;
      sendMessage(world, { from: receiver, to: donor, content, isSystem: true });
    }
    return call.json({});
  });
  backend.post("/server/switches/expire-tokens", (call) => {
    call.var.world.sessions.expireAll();
    return call.json({});
  });
  backend.post("/server/switches/refuse-renewals", (call) => {
    call.var.world.sessions.forgetAll();
    return call.json({});
  });
  backend.post("/server/switches/push/:person", async (call) => {
    const receiver = call.var.world.person(call.req.param("person"));
    if (receiver) call.var.world.notify(receiver.id, await call.req.json<Record<string, string>>());
    return call.json({});
  });
  // Any notification, with the things that it tells of. Tapped ones open what they lead to at once.
  backend.post("/server/switches/notify/:person/:type", async (call) => {
    const { world } = call.var;
    const { person, type } = call.req.param();
    const { tapped = false, age = 0 } = await call.req.json<{ tapped?: boolean; age?: number }>();
    const receiver = world.person(person);
    if (!receiver) return call.notFound();
    const example = exampleOf(world, receiver, type);
    world.notify(receiver.id, { ...example, ...(tapped && { tapped: "true" }) });
    const notices = world.noticesOf(receiver);
    if (notices[0] && age > 0) notices[0].created -= age;
    notices.sort((a, b) => b.created - a.created);
    return call.json(example);
  });
  backend.post("/server/switches/verify/:person", (call) => {
    const person = call.var.world.person(call.req.param("person"));
    if (person) person.verified = !person.verified;
    return call.json({ verified: person?.verified });
  });
}
