import deployment from "app_settings";
import * as s from "./schema.ts";

/** Addresses may be given from the app's own origin on ("/server/web"), as the stand-in server's are. */
const address = s.converted(s.string, (text) =>
  new URL(text, globalThis.location?.href ?? "http://localhost").href.replace(/\/$/, ""),
);

const AppSettings = s.object({
  api_server_url: address,
  api_version: s.string,
  appBuildVersion: s.int,
  /** The app's own pages in the two stores. */
  app_store_url: address,
  google_play_url: address,
  web_url: address,
  /** Where the bank's sign-on page is. */
  sso_server_url: address,
  /** The service that leads a payment on to the apps of other banks. */
  bank_app_url: address,
  /** The service that draws the maps, finds addresses and ways, with one key for its pictures and one for its answers. */
  api_map_vnpost_url: address,
  api_map_vnpost_version: s.string,
  api_key_vnpost: s.string,
  mapAccessToken: s.string,
  /** How the services that people sign in with know the app. Phones need it; without it a service can't be used. */
  facebook: s.optional(s.object({ app_id: s.string, client_token: s.string })),
  zalo: s.optional(
    s.object({
      app_id: s.string,
      authorization_url: s.string,
      /** Where iPhones get a token. Without it, they leave that to the server. */
      token_url: s.optional(s.string),
      redirect_url: s.string,
    }),
  ),
});

export type AppSettings = s.Infer<typeof AppSettings>;

/** What one deployment of the app differs in from another. */
export const settings: AppSettings = AppSettings.read(deployment);
