import type { AddressInfo } from "node:net";
import { serve } from "@hono/node-server";
import { openSession, setTokenInfo } from "../src/core/server/session.ts";
import { settings } from "../src/core/settings.ts";
import { createBackend } from "./index.ts";
import type { World } from "./world.ts";

/** Starts a server for one test and points the app's requests at it. Nobody is signed in there yet. */
export async function startBackend(): Promise<World & AsyncDisposable> {
  const { fetch, world } = createBackend();
  const server = serve({ fetch, port: 0, hostname: "127.0.0.1" });
  await new Promise((resolve) => server.once("listening", resolve));
  settings.api_server_url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  settings.api_map_vnpost_url = settings.api_server_url;
  await openSession({ read: async () => undefined, write: async () => {}, clear: async () => {} });
  return Object.assign(world, {
    async [Symbol.asyncDispose]() {
      if ("closeAllConnections" in server) server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
      world.refuseMistakes();
    },
  });
}

/** Signs in as one of the server's people, by user name. */
export const signIn = (world: World, name: string): Promise<void> =>
  setTokenInfo(world.sessions.start(world.person(name)!));

/** What the server takes for a photo or a video: it looks at the beginning. */
export const photoFile = (size = 3): File =>
  new File([new Uint8Array([0xff, 0xd8, 0xff]), new Uint8Array(size - 3)], "anh.jpg", { type: "image/jpeg" });
export const videoFile = (): File =>
  new File([new Uint8Array([0x1a, 0x45, 0xdf, 0xa3])], "phim.webm", { type: "video/webm" });

/** As somebody has chosen it on the map or by its address. */
export const place = {
  label: "Bản Tà Tổng, Xã Tà Tổng, Huyện Mường Tè, Lai Châu",
  region: "Lai Châu",
  county: "Huyện Mường Tè",
  locality: "Xã Tà Tổng",
  position: { lat: 22.302, lng: 102.604 },
};
