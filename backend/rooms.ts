import type { Medium } from "./data/campaigns.ts";
import { openRoom, write, type Message, type Room } from "./data/rooms.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

/** What somebody still sees of a room. */
export const messagesFor = (room: Room, reader: Person): Message[] =>
  room.messages.filter(({ deletedBy }) => !deletedBy.has(reader));

export const partnerIn = ({ members: [one, other] }: Room, person: Person): Person => (one === person ? other : one);

export const unreadIn = (room: Room, reader: Person): number =>
  room.messages
    .slice(room.read.get(reader) ?? 0)
    .filter(({ sender, deletedBy }) => sender !== reader && !deletedBy.has(reader)).length;

export const roomOf = ({ rooms }: World, one: Person, other: Person): Room | undefined =>
  rooms.find(({ members }) => members.includes(one) && members.includes(other));

interface Sent {
  readonly from: Person;
  readonly to: Person;
  readonly content: string;
  readonly medias?: readonly Medium[];
  /** Written for its sender, to thank somebody. */
  readonly isSystem?: boolean;
}

/** Puts a message into the room of two people, which it may open, and tells the other. */
export function sendMessage(world: World, { from, to, ...sent }: Sent): readonly [Room, Message] {
  let room = roomOf(world, from, to);
  if (!room) world.rooms.push((room = openRoom(from, to, Date.now())));
  const message = write(room, { sender: from, created: Date.now(), ...sent });
  const type = `ACTIVITY_FOR_NOTIFICATION_MESSAGE${sent.isSystem ? "_SYSTEM" : ""}`;
  const body = sent.content || `đã gửi ${sent.medias?.length ?? 0} ảnh`;
  const isMuted = room.mutedBy.has(to);
  const data = { type, roomId: room.id, messageId: message.id, userId: from.id };
  world.notify(to.id, { ...data, ...(!isMuted && { title: from.fullname, body }) });
  return [room, message];
}
