import * as s from "../../core/schema.ts";
import { saysGone } from "../../core/server/failures.ts";
import { http, path } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import type { ReportPostRequest } from "../feed/records.ts";
import { HistoryMessageResponse, MessageDetail, MessageModel, SuggestMessage } from "./records.ts";

const MESSAGE = "/api/frontend/message";

const Unread = s.orElse(s.object({ nbUnread: s.orElse(s.int, 0) }), { nbUnread: 0 });

/** Where a page of a conversation lies: around a message, or beyond the edge of another page. Else it is the newest. */
export type HistoryPlace =
  | { readonly messageId: string }
  | { readonly nextPageId: string }
  | { readonly previousId: string };

export const MessageClient = {
  getMessage: (roomId: string, place?: HistoryPlace) =>
    http.get(`${MESSAGE}/history`, { query: { pageSize: 30, roomId, ...place }, answer: HistoryMessageResponse }),

  /** Whoever sends it tells when that fails. */
  sendMessage: (content: string, anotherUserId: string, mediaUploadSessionId: string | null = null) =>
    http.post(MESSAGE, {
      body: { content, anotherUserId, mediaUploadSessionId },
      answer: MessageDetail,
    }),

  deleteMessageContent: (messageId: string) =>
    http.put(path`/api/frontend/message/${messageId}`, { onlyOk: true }).catch((failure: unknown) => {
      if (!saysGone(failure)) throw failure;
    }),

  getMessageById: (messageId: string) =>
    http.get(path`/api/frontend/message/details-message/${messageId}`, { answer: MessageDetail }),

  /** Refused while the two have no messages. */
  getRoomByUser: (userId: string) => http.get(path`/api/frontend/message/get-room/${userId}`, { answer: MessageModel }),

  async getSuggestMessage(): Promise<SuggestMessage[]> {
    const Suggestions = s.object({ list: s.orElse(s.listOf(SuggestMessage), []) });
    return (await http.get(`${MESSAGE}/suggest`, { answer: Suggestions })).list;
  },

  searchMessage: (keyword: string) =>
    numberedPages(MessageDetail, 20, (page, answer) =>
      http.get(`${MESSAGE}/search-message`, { query: { keyword, ...page }, answer }),
    ),

  /** Conversations by whom they are with, or all of them. */
  searchMessageAccount: (keyword: string) =>
    numberedPages(MessageModel, 20, (page, answer) =>
      http.get(`${MESSAGE}/search-account`, { query: { keyword, ...page }, answer }),
    ),

  async countUnreadNotification(): Promise<number> {
    return (await http.get(`${MESSAGE}/count-unread-message`, { answer: Unread })).nbUnread;
  },

  /** Whether the signed-in user is told of new messages there. */
  async getOnOfNotify(roomId: string): Promise<boolean> {
    const Setting = s.object({ enableNotification: s.orElse(s.boolean, false) });
    const url = path`/api/frontend/message/check-notification/${roomId}`;
    return (await http.get(url, { answer: Setting })).enableNotification;
  },

  /** Flips that, whatever it is. */
  onOfNotify: (roomId: string) =>
    http.put(path`/api/frontend/message/${roomId}/setting`, {
      onlyOk: true,
      again: false,
    }),

  /** With all that has come by then, read or not. */
  markReadMessage: (roomIds: readonly string[]) =>
    http.put(`${MESSAGE}/mark-read`, { body: { roomIds }, onlyOk: true, again: false }),

  /** Deletes whole conversations. */
  deleteNotifyMessage: (roomIds: readonly string[]) =>
    http.delete(`${MESSAGE}/delete-room`, {
      body: { roomIds },
      onlyOk: true,
      again: false,
    }),

  reportRoomChat: (roomId: string, report: ReportPostRequest) =>
    http.put(path`/api/frontend/message/${roomId}/report`, { body: report, again: false }),

  /** The account that answers for the operator. */
  async getAdminId(): Promise<string> {
    const Admin = s.object({ id: s.string });
    return (await http.get("/api/frontend/user/get-user-admin-chat", { answer: Admin })).id;
  },
};
