import { user, type Backend, type Call } from "../server.ts";

const PARTNER = "/api/frontend/user/zivu2ziriz";

/** The shop of a partner, which knows by its address who comes. */
export function partner(backend: Backend): void {
  const shop = (call: Call) => {
    const url = new URL("/server/web/shop", call.req.url);
    url.searchParams.set("customer", user(call).id);
    return call.json({ data: { url } });
  };
  backend.get(`${PARTNER}/view`, shop);
  backend.post(`${PARTNER}/generate-auth-url`, shop);
}
