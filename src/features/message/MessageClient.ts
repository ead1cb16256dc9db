import * as z from "zod/mini";
import { orElse } from "../../core/decode.ts";
import { http } from "../../core/http.ts";

const Unread = orElse(z.object({ nbUnread: orElse(z.int(), 0) }), { nbUnread: 0 });

/** Its failures are the caller's to show. */
export const MessageClient = {
  async countUnreadNotification(): Promise<number> {
    const path = "/api/frontend/message/count-unread-message";
    return (await http.get(path, { answer: Unread, shouldHandleException: false })).nbUnread;
  },

  /** The account that answers for the operator. */
  async getAdminId(): Promise<string> {
    const Admin = z.object({ id: z.string() });
    const path = "/api/frontend/user/get-user-admin-chat";
    return (await http.get(path, { answer: Admin, shouldHandleException: false })).id;
  },
};
