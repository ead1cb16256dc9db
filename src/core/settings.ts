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
  /** Where the bank's sign-on page is. */
  sso_server_url: address,
  /** How the services that people sign in with know the app. Phones need it; without it a service can't be used. */
  facebook: z.optional(z.object({ app_id: z.string(), client_token: z.string() })),
  zalo: z.optional(
    z.object({ app_id: z.string(), authorization_url: z.string(), token_url: z.string(), redirect_url: z.string() }),
  ),
});

export type AppSettings = z.infer<typeof AppSettings>;

/** What one deployment of the app differs in from another. */
export const settings: AppSettings = decode(AppSettings, deployment);
