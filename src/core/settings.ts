import * as z from "zod/mini";
import deployment from "app_settings";
import { decode } from "./decode.ts";

/** Addresses may be given from the app's own origin on ("/server/web"), as the stand-in server's are. */
const address = z.pipe(
  z.string(),
  z.transform((text) => new URL(text, globalThis.location?.href ?? "http://localhost").href.replace(/\/$/, "")),
);

const AppSettings = z.object({
  api_server_url: address,
  api_version: z.string(),
  appBuildVersion: z.int(),
  /** The app's own pages in the two stores. */
  app_store_url: address,
  google_play_url: address,
  web_url: address,
});

export type AppSettings = z.infer<typeof AppSettings>;

/** What one deployment of the app differs in from another. */
export const settings: AppSettings = decode(AppSettings, deployment);
