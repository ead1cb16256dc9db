import { setTimeout as wait } from "node:timers/promises";
import { Hono } from "hono";
import { account } from "./account.ts";
import { campaignEditing } from "./campaignEditing.ts";
import { campaigns } from "./campaigns.ts";
import { comments } from "./comments.ts";
import { common } from "./common.ts";
import { companions } from "./companions.ts";
import { events } from "./events.ts";
import { feed } from "./feed.ts";
import { giving } from "./giving.ts";
import { journeys } from "./journeys.ts";
import { media } from "./media.ts";
import { message } from "./message.ts";
import { milestones } from "./milestones.ts";
import { notification } from "./notification.ts";
import { partner } from "./partner.ts";
import { posts } from "./posts.ts";
import { profile } from "./profile.ts";
import { reactions } from "./reactions.ts";
import { situations } from "./situations.ts";
import { social } from "./social.ts";
import { spendings } from "./spendings.ts";
import { tools } from "./tools.ts";
import { userPages } from "./userPages.ts";
import { users } from "./users.ts";
import { videos } from "./videos.ts";
import { web } from "./web.ts";
import type { Backend } from "./server.ts";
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
  campaigns,
  campaignEditing,
  comments,
  media,
  giving,
  companions,
  spendings,
  events,
  milestones,
  journeys,
  situations,
  reactions,
  message,
  notification,
  partner,
  tools,
  web,
];

/** The whole server interface of the app, from memory. A development tool: each one starts with the same data. */
export function createBackend(world = new World()): { fetch: Backend["fetch"]; world: World } {
  const backend: Backend = new Hono();

  backend.use(async (call, next) => {
    call.set("world", world);
    const fault = call.req.path.startsWith("/server/") ? undefined : world.switches.faultFor(call.req.path);
    if (fault?.delay) await wait(fault.delay);
    if (fault?.status) return Response.json(fault.body ?? {}, { status: fault.status });
    return next();
  });

  for (const area of AREAS) area(backend);
  return { fetch: backend.fetch, world };
}
