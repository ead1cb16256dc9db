import * as s from "../../core/schema.ts";
import { http, path } from "../../core/http.ts";
import type { ReportPostRequest } from "../feed/records.ts";

const Unread = s.orElse(s.object({ nbUnread: s.orElse(s.int, 0) }), { nbUnread: 0 });

export const MessageClient = {
  async countUnreadNotification(): Promise<number> {
    const url = "/api/frontend/message/count-unread-message";
    return (await http.get(url, { answer: Unread })).nbUnread;
  },

  /** The account that answers for the operator. */
  async getAdminId(): Promise<string> {
    const Admin = s.object({ id: s.string });
    return (await http.get("/api/frontend/user/get-user-admin-chat", { answer: Admin })).id;
  },

  reportRoomChat: (roomId: string, report: ReportPostRequest) =>
    http.put(path`/api/frontend/message/${roomId}/report`, { body: report }),
};
