import * as s from "../../src/core/schema.ts";
import { photo } from "../records/photo.ts";
import { body } from "../sent.ts";
import { refuse, user, type Backend, type Call } from "../server.ts";

const PARTNER = "/api/frontend/user/zivu2ziriz";

/** The shop of a partner, which knows by its address who comes. */
export function partner(backend: Backend): void {
  const shop = (call: Call, path = "") => {
    const url = new URL("/server/web/shop", call.req.url);
    url.searchParams.set("customer", user(call).id);
    if (path) url.searchParams.set("path", path);
    return call.json({ data: { url } });
  };
  backend.get(`${PARTNER}/view`, (call) => shop(call));
  backend.post(`${PARTNER}/generate-auth-url`, async (call) => {
    const { path } = await body(call, { userId: s.string, userName: s.string, path: s.string });
    return shop(call, path);
  });

  backend.get("/api/frontend/s2s/orders/detail/:id", (call) => {
    user(call);
    const { id: asked } = call.req.param();
    const order = call.var.world.orders.find(({ id }) => id === asked) ?? refuse("invalid-order-id");
    const { status: orderStatus, saleTime, ...told } = order;
    const picture = new URL(photo(order.id).small.url, call.req.url).href;
    return call.json({
      ...told,
      orderStatus,
      saleTime: new Date(saleTime).toISOString(),
      photo: picture,
      campaignId: null,
    });
  });
}
