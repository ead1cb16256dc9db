import { user, type Backend } from "./server.ts";

/** The shop of a partner, which knows by its address who comes. */
export function partner(backend: Backend): void {
  backend.get("/api/frontend/user/zivu2ziriz/view", (call) => {
    const url = new URL("/server/web/shop", call.req.url);
    url.searchParams.set("customer", user(call).id);
    return call.json({ data: { url } });
  });
}
