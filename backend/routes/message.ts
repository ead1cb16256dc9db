import { report } from "./reactions.ts";
import { user, type Backend } from "../server.ts";

/** The account that answers for the operator. */
const OPERATOR = "3";

export function message(backend: Backend): void {
  backend.get("/api/frontend/message/count-unread-message", (call) => {
    user(call);
    return call.json({ nbUnread: 2 });
  });

  backend.get("/api/frontend/user/get-user-admin-chat", (call) => {
    user(call);
    return call.json({ id: OPERATOR });
  });

  backend.put("/api/frontend/message/:id/report", (call) => report(call, call.req.param("id")));
}
