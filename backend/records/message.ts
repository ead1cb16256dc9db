import type { Message, Room } from "../data/rooms.ts";
import { serverTime } from "../data/times.ts";
import type { Person } from "../people.ts";
import { messagesFor, partnerIn, unreadIn } from "../rooms.ts";
import type { World } from "../world.ts";
import { userRecord } from "./person.ts";

export function messageRecord(world: World, viewer: Person, room: Room, message: Message) {
  return {
    id: message.id,
    user: userRecord(world, viewer, message.sender),
    createdTime: serverTime(message.created),
    updatedTime: serverTime(message.created),
    content: message.content,
    medias: message.medias,
    nbMedia: message.medias.length,
    roomId: room.id,
    systemMessage: message.isSystem,
    userLoginMessage: message.sender === viewer,
  };
}

/** A room as whoever sees something in it sees it. */
export function roomRecord(world: World, viewer: Person, room: Room) {
  const last = messagesFor(room, viewer).at(-1)!;
  const nbUnread = unreadIn(room, viewer);
  return {
    id: room.id,
    user: userRecord(world, viewer, partnerIn(room, viewer)),
    lastMessage: messageRecord(world, viewer, room, last),
    createdTime: serverTime(room.created),
    updatedTime: serverTime(last.created),
    nbUnread,
  };
}
