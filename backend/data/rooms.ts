/*
 * Makes up the conversations between people for the server's data. makeRooms chooses who talks to
 * whom, opens each room, and fills it either with a long seeded exchange or with one greeting.
 * Messages enter a room through write, which appends and never sorts, so callers must write them
 * from oldest to newest. The room object is the shared state: its message list and the read counts
 * beside it are changed in place, and a count has to be set again once more is written.
 */
import type { Person } from "../people.ts";
import { photographed, type Medium } from "./campaigns.ts";
import { SAYINGS } from "./postTexts.ts";
import { Dice } from "./random.ts";
import { DAY, HOUR, MINUTE } from "./times.ts";

export interface Message {
  readonly id: string;
  readonly sender: Person;
  readonly created: number;
  readonly content: string;
  readonly medias: readonly Medium[];
  /** Written for its sender, to thank somebody. */
  readonly isSystem: boolean;
  /** Who has deleted it, which the other doesn't notice. */
  readonly deletedBy: Set<Person>;
}

/** What two people write to each other. */
export interface Room {
  readonly id: string;
  /**
   * The order matters: fillRoom begins its turns from the first, and makeRooms marks greetings as
   * read for the first.
   */
  readonly members: readonly [Person, Person];
  readonly created: number;
  /** The newest is the last. */
  readonly messages: Message[];
  /** So many of them somebody has read. */
  readonly read: Map<Person, number>;
  readonly mutedBy: Set<Person>;
}

const CHAT = [
  "Chào bạn, đoàn mình lên tới nơi rồi nhé.",
  "Đường có đi được không bạn?",
  "Được, nhưng mưa nên hơi trơn. Xe bán tải lên tới cổng trường.",
  "Còn thiếu gì thì nhắn mình, mình gửi thêm.",
  "Các em cần vở ô ly và bút chì hơn là sách tham khảo bạn ạ.",
  "Ok bạn 👍",
  "Mình vừa xem bài này, bạn đọc thử: https://example.org/bao/giu-rung",
  "Hay quá! Để mình gửi cho cả nhóm.",
  "Bao giờ có hóa đơn thì mình chụp gửi bạn luôn.",
  "Cảm ơn bạn nhiều ❤️",
  "Tối nay họp lúc 8 giờ nhé, ai bận thì nhắn trước.",
  "Mình tới muộn chút, đón con xong mới qua được.",
];
const GREETINGS = [
  "Chào bạn, cho mình hỏi chiến dịch còn nhận quần áo cũ không?",
  "Cảm ơn bạn đã theo dõi trang của mình nhé!",
  "Bạn ơi, mình muốn đăng ký đi cùng đoàn cuối tuần.",
  "Mình chuyển khoản rồi, bạn kiểm tra giúp mình với.",
];

interface Written {
  readonly sender: Person;
  readonly created: number;
  readonly content: string;
  readonly medias?: readonly Medium[];
  readonly isSystem?: boolean;
}

/** Puts a message into a room. */
export function write(room: Room, { medias = [], isSystem = false, ...written }: Written): Message {
  // Counts from the length before the push, so the fifth message of room-1-2 is room-1-2-5. Taking
  // messages out of the list would let an id come twice; deletedBy marks them instead.
  const id = `${room.id}-${room.messages.length + 1}`;
  const message: Message = { id, medias, isSystem, deletedBy: new Set(), ...written };
  room.messages.push(message);
  return message;
}

/**
 * The id keeps the order of the two, so swapping them gives another room. Nobody has a read count
 * yet.
 */
export function openRoom(one: Person, other: Person, created: number): Room {
  const id = `room-${one.id}-${other.id}`;
  return { id, members: [one, other], created, messages: [], read: new Map(), mutedBy: new Set() };
}

/** So many messages by turns, the last of them so long ago. Both have read them. */
export function fillRoom(room: Room, count: number, until: number): void {
  const dice = new Dice(`messages in ${room.id}`);
  // All pauses are drawn before any message, because their sum tells where the conversation
  // starts. With pauses of 5 and 10 minutes it starts 15 minutes before the end, and the messages
  // fall 10 minutes before it and exactly on it.
  const pauses = Array.from({ length: count }, () =>
    dice.chance(0.1) ? dice.between(3, 30) * HOUR : dice.between(1, 20) * MINUTE,
  );
  let created = until - pauses.reduce((sum, pause) => sum + pause, 0);
  let sender = room.members[0];
  for (const [at, pause] of pauses.entries()) {
    created += pause;
    // In four of ten cases the same person writes on, so turns don't strictly alternate.
    if (dice.chance(0.6)) sender = room.members[sender === room.members[0] ? 1 : 0];
    const pictures = dice.chance(0.06) ? dice.between(1, 5) : 0;
    const medias = Array.from({ length: pictures }, (_, number) =>
      photographed(`${room.id}-${at}-${number}`, dice.pick(["books", "forest", "water"]), dice),
    );
    // A message with pictures has an empty text, not null.
    const content = pictures > 0 ? "" : dice.chance(0.1) ? dice.pick(SAYINGS) : dice.pick(CHAT);
    write(room, { sender, created, content, medias });
  }
  for (const member of room.members) room.read.set(member, room.messages.length);
}

/** What those have written who can sign in. Lan and Quân know each other well; with Hà, Lan has never written. */
export function makeRooms(people: readonly Person[], now: number): Room[] {
  const [lan, quan, fund] = ["lan", "quan", "nangam"].map((name) => people.find(({ username }) => username === name)!);
  const others = people.filter(({ password, status, userType }) => !password && status === "active" && userType === 1);
  const rooms: Room[] = [];
  const talk = (one: Person, other: Person, count: number, until: number) => {
    const room = openRoom(one, other, until - 300 * DAY);
    fillRoom(room, count, until);
    rooms.push(room);
    return room;
  };

  const friends = talk(lan!, quan!, 70, now - 3 * HOUR);
  const thanks = `${lan!.fullname} đã ủng hộ 200.000 đồng cho Quỹ sửa trường vùng cao`;
  write(friends, { sender: quan!, created: now - 2 * HOUR, content: thanks, isSystem: true });
  // The thanks made 71 messages. Quân has read them all, while Lan's count stays at the 70 from
  // fillRoom, which leaves her one unread.
  friends.read.set(quan!, friends.messages.length);
  talk(lan!, others[0]!, 5000, now - 2 * DAY);
  talk(quan!, fund!, 12, now - 5 * HOUR);
  // Skips the first of the others, who already has the long room with Lan. Of the 25 at most that
  // follow, the last one writes to Quân.
  for (const [at, other] of others.slice(1, 26).entries()) {
    const room = openRoom(at < 24 ? lan! : quan!, other, now - (at + 3) * DAY);
    const content = GREETINGS[at % GREETINGS.length]!;
    write(room, { sender: other, created: now - (at + 3) * DAY + HOUR, content });
    // One more waits for Lan, besides the thanks.
    if (at > 0) room.read.set(room.members[0], 1);
    rooms.push(room);
  }
  return rooms;
}
