import { setTimeout as wait } from "node:timers/promises";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { Hono } from "hono";
import { compress } from "hono/compress";
import { campaignEditing } from "./routes/campaigns/campaignEditing.ts";
import { campaigns } from "./routes/campaigns/campaigns.ts";
import { companions } from "./routes/campaigns/companions.ts";
import { journeys } from "./routes/campaigns/journeys.ts";
import { common } from "./routes/common.ts";
import { feedback } from "./routes/feedback.ts";
import { library } from "./routes/library.ts";
import { message } from "./routes/message.ts";
import { giving } from "./routes/money/giving.ts";
import { spendingEditing } from "./routes/money/spendingEditing.ts";
import { spendings } from "./routes/money/spendings.ts";
import { statements } from "./routes/money/statements.ts";
import { notification } from "./routes/notification.ts";
import { partner } from "./routes/partner.ts";
import { account } from "./routes/people/account.ts";
import { profile } from "./routes/people/profile.ts";
import { social } from "./routes/people/social.ts";
import { userPages } from "./routes/people/userPages.ts";
import { users } from "./routes/people/users.ts";
import { map } from "./routes/places/map.ts";
import { maps } from "./routes/places/maps.ts";
import { situationEditing } from "./routes/places/situationEditing.ts";
import { situations } from "./routes/places/situations.ts";
import { units } from "./routes/places/units.ts";
import { comments } from "./routes/posts/comments.ts";
import { eventEditing } from "./routes/posts/eventEditing.ts";
import { events } from "./routes/posts/events.ts";
import { feed } from "./routes/posts/feed.ts";
import { media } from "./routes/posts/media.ts";
import { milestones } from "./routes/posts/milestones.ts";
import { posts } from "./routes/posts/posts.ts";
import { reactions } from "./routes/posts/reactions.ts";
import { videos } from "./routes/posts/videos.ts";
import { switchesPage } from "./routes/switchesPage.ts";
import { tools } from "./routes/tools.ts";
import { web } from "./routes/web.ts";
import { refuseUnasked } from "./sent.ts";
import type { Backend, Call } from "./server.ts";
import { World } from "./world.ts";

/** Fixed paths stand before those that hold an id. */
const AREAS = [
  common,
  account,
  profile,
  social,
  users,
  userPages,
  feed,
  videos,
  posts,
  map,
  campaigns,
  campaignEditing,
  comments,
  media,
  statements,
  giving,
  companions,
  spendings,
  spendingEditing,
  events,
  eventEditing,
  milestones,
  journeys,
  situations,
  situationEditing,
  units,
  maps,
  reactions,
  message,
  notification,
  partner,
  feedback,
  library,
  switchesPage,
  tools,
  web,
];

/** Cuts the connection within the answer: where none has begun, browsers send their request once more by themselves. */
function loseAnswer(call: Call): void {
  const { outgoing } = call.env;
  outgoing.write(" ", () => outgoing.destroy());
  call.res = undefined;
  call.res = RESPONSE_ALREADY_SENT;
}

/** The whole server interface of the app, from memory. A development tool: each one starts with the same data. */
export function createBackend(world = new World()): { fetch: Backend["fetch"]; world: World } {
  const backend: Backend = new Hono();
  backend.use(compress());

  backend.use(async (call, next) => {
    call.set("world", world);
    call.set("asked", new Set());
    const isTool = call.req.path.startsWith("/server/");
    const fault = isTool ? undefined : world.switches.faultFor(call.req.method, call.req.path);
    if (fault?.delay) await wait(fault.delay);
    await fault?.until;
    if (fault?.type)
      return call.body(typeof fault.body === "string" ? fault.body : "", 200, { "Content-Type": fault.type });
    if (fault?.status === 204) return call.body(null, 204);
    if (fault?.status) return Response.json(fault.body ?? {}, { status: fault.status });
    const again = fault?.arrivesTwice && call.req.raw.clone();
    await next();
    if (again) {
      call.res = undefined;
      call.res = await backend.fetch(again, call.env);
      return undefined;
    }
    await refuseUnasked(call);
    if (fault?.losesAnswer) return loseAnswer(call);
    // An app that let the browser answer in the server's place would show what is old.
    if (!isTool && call.res.headers.get("Content-Type")?.startsWith("application/json"))
      call.header("Cache-Control", "max-age=60");
    return undefined;
  });

  for (const area of AREAS) area(backend);
  return { fetch: backend.fetch, world };
}
