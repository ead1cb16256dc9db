import { randomUUID } from "node:crypto";
import { removeAccents } from "../src/core/formats/search.ts";
import { Codes } from "./accounts/codes.ts";
import { PostOffice } from "./accounts/mail.ts";
import { PasswordTries } from "./accounts/passwordTries.ts";
import { Vouchers } from "./accounts/providers.ts";
import { Sessions } from "./accounts/sessions.ts";
import type { Medium } from "./data/campaigns.ts";
import { makeContent, onlyPhotos, type Content } from "./data/content.ts";
import { crowd, followAround } from "./data/crowd.ts";
import { makeNationwide, type Nationwide } from "./data/nationwide.ts";
import { makeNotices, type Notice } from "./data/notices.ts";
import { makeOrders, type Order } from "./data/orders.ts";
import { makeRooms, type Room } from "./data/rooms.ts";
import { Links } from "./links.ts";
import { isChat, wants, type NoticeSetting } from "./notices/noticeSettings.ts";
import { people, person, type Person, type Provider } from "./people.ts";
import { Switches } from "./switches.ts";
import type { UploadSession } from "./uploads.ts";

export type { Person } from "./people.ts";

/** Something kept for later, with the kind under which it was saved. */
export interface Save {
  readonly id: string;
  readonly personId: string;
  readonly thingId: string;
  readonly type: string;
  readonly time: number;
}

export interface Feedback {
  readonly by: string;
  readonly topicType: string;
  readonly fullName: string;
  readonly phoneNumber: string;
  readonly email: string;
  readonly description: string;
  readonly pictures: readonly Medium[];
}

export interface Report {
  readonly by: string;
  readonly thingId: string;
  readonly reasonCode: string;
  readonly reasonMessage: string;
}

/** Everything that the stand-in server knows. Each server has a world of its own, which ends with it. */
export class World {
  readonly people: Person[] = [...people(), ...crowd()];
  readonly follows = new Links();
  readonly blocks = new Links();
  /** Whom people looked up and opened. */
  readonly lookUps = new Links();
  readonly sessions = new Sessions();
  readonly switches = new Switches();
  readonly post = new PostOffice();
  readonly codes = new Codes(this.post);
  readonly passwordTries = new PasswordTries();
  readonly vouchers = new Vouchers();
  /** Uploaded pictures and videos, served by /server/uploads. */
  readonly uploads: Uint8Array<ArrayBuffer>[] = [];
  readonly uploadSessions = new Map<string, UploadSession>();
  /** The devices that want push messages, by their token, and whose they are. */
  readonly devices = new Map<string, string>();
  /** The browsers that wait for push messages, by person. */
  readonly listeners = new Map<string, Set<(message: Record<string, string>) => void>>();
  /** What was pushed to each of them, for browsers whose connection was lost meanwhile. */
  readonly pushed = new Map<string, Record<string, string>[]>();
  /** What people want to be told of, where they have chosen. */
  readonly noticeSettings = new Map<string, NoticeSetting>();
  /** Who was told of which deed already. */
  readonly told = new Set<string>();
  /** What people keep for later, the newest first. */
  saves: Save[] = [];
  /** What the app has told about its use, the newest first. */
  readonly events: { readonly name: string; readonly parameters: Readonly<Record<string, unknown>> }[] = [];
  /** Requests that nothing but a fault of the app's can have written so. A test in which one arrives fails. */
  readonly mistakes: string[] = [];
  /** What people have written to the developers. */
  readonly feedback: Feedback[] = [];
  /** Who complained about what, for which reason. */
  readonly reports: Report[] = [];
  /** When it began. What is made up lies before. */
  readonly started = Date.now();
  /** What was bought in the partner's shop. */
  readonly orders: Order[] = makeOrders(this.started);
  private made?: Content;
  private spread?: Nationwide;
  private written?: Room[];
  private readonly notices = new Map<string, Notice[]>();
  private readonly byId = new Map(this.people.map((each) => [each.id, each]));

  constructor() {
    const others = this.people.filter((each) => !each.password);
    followAround(this.follows, others, "3");
    for (const { id } of others.slice(0, 30)) this.follows.add("2", id);
    this.follows.add("2", "3");
    this.blocks.add("2", others.at(-1)!.id);
    for (const { id } of others.slice(-15)) this.blocks.add("8", id);
  }

  /** What people have made. Most tests need none of it, so it is made up when somebody first asks. */
  get content(): Content {
    return (this.made ??= makeContent(this.people, this.started));
  }

  /** What lies all over the country. Only the map shows it, and makes it when it is first asked. */
  get nationwide(): Nationwide {
    return (this.spread ??= makeNationwide(this.people, this.started));
  }

  /** What people write to each other. */
  get rooms(): Room[] {
    return (this.written ??= makeRooms(this.people, this.started));
  }

  /** Leaves only photo posts in the feed, to measure how it flings. */
  showPhotosOnly(count = 500): void {
    this.made = onlyPhotos(count, this.people, this.started);
  }

  /** Tests end with this. */
  refuseMistakes(): void {
    if (this.mistakes.length > 0) throw new Error(`The app sent what no server takes:\n${this.mistakes.join("\n")}`);
  }

  hasSaved(viewer: Person | undefined, thingId: string): boolean {
    return this.saves.some((save) => save.personId === viewer?.id && save.thingId === thingId);
  }

  /** The e-mails that the server has sent, the newest last. */
  get mails() {
    return this.post.mails;
  }

  person(idOrName: string): Person | undefined {
    return this.byId.get(idOrName) ?? this.people.find((each) => each.username === idOrName);
  }

  /** Whose address it is. Who deleted the account has left it to others. */
  owner(email: string): Person | undefined {
    return this.people.find((each) => each.email === email && each.status !== "deleted");
  }

  register(fullname: string, more: Partial<Person>): Person {
    const id = String(10_000 + this.people.length);
    const name = removeAccents(fullname)
      .toLowerCase()
      .replace(/[^a-z\d]/g, "");
    const registered = person(id, `${name}${id}`, fullname, {
      profilePhoto: "default",
      bannerPhoto: "default",
      ...more,
    });
    this.people.push(registered);
    this.byId.set(id, registered);
    return registered;
  }

  /** Who signs in with that account of an outside service. */
  linked(provider: Provider, identityId: string): Person | undefined {
    return this.people.find((each) => each.logins[provider] === identityId && each.status !== "deleted");
  }

  noticesOf(receiver: Person): Notice[] {
    const notices = this.notices.get(receiver.id) ?? makeNotices(receiver, this.content, this.started);
    this.notices.set(receiver.id, notices);
    return notices;
  }

  /** Pushes something to each of somebody's browsers. */
  push(personId: string, message: Record<string, string>): void {
    this.pushed.set(personId, [...(this.pushed.get(personId) ?? []), message]);
    for (const tell of this.listeners.get(personId) ?? []) tell(message);
  }

  /**
   * Tells somebody something, unless they don't want to know: it is put on top of their list, where chats have no place,
   * and pushed to each of their browsers.
   */
  notify(personId: string, message: Record<string, string>): void {
    const receiver = this.person(personId);
    const { title: _title, body: _body, ...data } = message;
    if (!receiver || !wants(this.noticeSettings.get(personId), data.type)) return;
    if (isChat(data.type)) return this.push(personId, message);
    const id = randomUUID();
    this.noticesOf(receiver).unshift({ id, created: Date.now(), data, read: false });
    this.push(personId, { ...message, notificationId: id });
  }
}
