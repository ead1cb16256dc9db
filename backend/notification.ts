import { body, refuse, user, type Backend } from "./server.ts";

export function notification(backend: Backend): void {
  backend.post("/api/frontend/notification/device/register", async (call) => {
    const { id } = user(call);
    const { token } = await body<{ token: string }>(call);
    call.var.world.devices.set(token ?? refuse("invalid-token"), id);
    return call.json({});
  });

  backend.delete("/api/frontend/notification/device/unregister", async (call) => {
    user(call);
    const { token } = await body<{ token: string }>(call);
    call.var.world.devices.delete(token ?? "");
    return call.json({});
  });
}
