import { setTimeout as wait } from "node:timers/promises";
import { Hono } from "hono";
import { account } from "./account.ts";
import { campaigns } from "./campaigns.ts";
import { common } from "./common.ts";
import { feed } from "./feed.ts";
import { message } from "./message.ts";
import { notification } from "./notification.ts";
import { posts } from "./posts.ts";
import { profile } from "./profile.ts";
import { reactions } from "./reactions.ts";
import type { Backend } from "./server.ts";
import { social } from "./social.ts";
import { tools } from "./tools.ts";
import { users } from "./users.ts";
import { web } from "./web.ts";
import { World } from "./world.ts";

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

  for (const area of [
    common,
    account,
    profile,
    social,
    users,
    feed,
    posts,
    campaigns,
    reactions,
    message,
    notification,
    tools,
    web,
  ])
    area(backend);
  return { fetch: backend.fetch, world };
}
