/*
 * Serves two fixed answers, the app's settings and its stock avatars, and neither handler asks who
 * is signed in.
 */
import { STOCK_NAMES } from "../pictures/stockPortraits.ts";
import { photo } from "../records/photo.ts";
import type { Backend } from "../server.ts";

const CONFIG = {
  facebookPageUrl: "https://example.org/quenara",
  socialNetworkShareUrl: "https://example.org",
  hotline: "1900 545 415",
  email: "hotro@example.org",
  linkDownLoadApp: "https://example.org/app",
  allowRegisterKols: true,
  allowDeepLink: true,
};

export function common(backend: Backend): void {
  backend.get("/api/frontend/common/config/v1", (call) => {
    const googleFormsUrl = new URL("/server/web/bank-account-form", call.req.url).href;
    // The world's switches are spread last and beside `config`, not into it, so a switch named
    // `config` would replace the whole block.
    return call.json({ config: { ...CONFIG, googleFormsUrl }, ...call.var.world.switches.config });
  });

  backend.get("/api/frontend/common/default-avatars", (call) =>
    call.json(STOCK_NAMES.map((name) => photo(`default-${name}`, 200, 200).large)),
  );
}
