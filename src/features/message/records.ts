import { no, text, whole } from "../../core/records/fields.ts";
import { Media } from "../../core/records/media.ts";
import { UserSimple } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { Records } from "../../core/state/Records.ts";

export const MessageDetail = s.object({
  id: s.string,
  /** The sender. */
  user: s.nullish(UserSimple),
  createdTime: s.time,
  updatedTime: text,
  content: text,
  medias: s.nullish(s.listOf(Media)),
  nbMedia: s.orElse(s.int, 0),
  roomId: text,
  /** Written by the server for its sender, to thank a donor: it shows as a card. */
  systemMessage: no,
  /** The signed-in user has sent it. */
  userLoginMessage: no,
});
export type MessageDetail = s.Infer<typeof MessageDetail>;

/** A conversation, as the list of conversations shows it. */
export const MessageModel = s.object({
  id: s.string,
  /** The other one of the two. */
  user: UserSimple,
  lastMessage: MessageDetail,
  createdTime: text,
  updatedTime: text,
  nbUnread: s.orElse(s.int, 0),
});
export type MessageModel = s.Infer<typeof MessageModel>;

/** A page of a conversation, the newest message first. */
export const HistoryMessageResponse = s.object({
  list: s.orElse(s.listOf(MessageDetail), []),
  /** Leads to older messages. */
  nextPageId: text,
  /** Leads to newer ones. */
  previousId: text,
  total: whole,
});
export type HistoryMessageResponse = s.Infer<typeof HistoryMessageResponse>;

/** A ready-made text that is sent with one tap. */
export const SuggestMessage = s.object({ id: s.string, content: s.string });
export type SuggestMessage = s.Infer<typeof SuggestMessage>;

/** The newest version of every conversation that is known. */
export const rooms = new Records<MessageModel>();
