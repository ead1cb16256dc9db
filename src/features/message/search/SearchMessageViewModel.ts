import { firstLetters } from "../../../core/formats/letters.ts";
import { preference } from "../../../core/preferences.ts";
import * as s from "../../../core/schema.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { newBlock } from "../../profile/follows.ts";
import { chatEvents, type ChatEvent } from "../chatEvents.ts";
import { MessageClient } from "../MessageClient.ts";
import type { MessageDetail, MessageModel } from "../records.ts";
import { roomPages } from "../roomPages.ts";
import { openDetailMessage } from "../routes.ts";

const history = preference("HISTORY_SEARCH", s.array(s.string));

/** So many letters of a search are remembered. */
const REMEMBERED = 50;

interface SearchMessageState {
  /** As it stands in the field. */
  readonly contentSearch: string;
  /** What the lists are about. They show nothing while this is empty. */
  readonly keyword: string;
  /** What was looked for before, the newest first. */
  readonly histories: readonly string[];
}

/** Finds people one has talked to, and what was written, while one types. */
export class SearchMessageViewModel extends ViewModel<SearchMessageState> {
  readonly people = new PagedList<MessageModel, number>(roomPages(""));
  readonly messages = new PagedList<MessageDetail, number>(MessageClient.searchMessage(""));
  private readonly debouncer = new Debouncer();

  constructor() {
    super({ contentSearch: "", keyword: "", histories: history.get() ?? [] });
  }

  override dispose(): void {
    super.dispose();
    this.debouncer.stop();
    this.people.dispose();
    this.messages.dispose();
  }

  listen(): () => void {
    const stops = [
      chatEvents.sub((event) => this.onMessage(event)),
      newBlock.sub((userId) => {
        this.leave(this.roomsWith(userId));
        this.renew();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }

  onChangeKeyword(contentSearch = ""): void {
    this.update({ contentSearch });
    if (contentSearch.trim()) {
      this.debouncer.run(() => this.searchData());
    } else {
      this.debouncer.stop();
      this.update({ keyword: "" });
    }
  }

  onFieldSubmitted(text: string): void {
    if (!text.trim()) return;
    this.searchData();
    this.remember(text);
  }

  clickItemHistory(text: string): void {
    this.update({ contentSearch: text });
    this.searchData();
  }

  deleteItemHistory(text: string): void {
    this.setHistories(this.state.histories.filter((each) => each !== text));
  }

  clickUserMessage({ id, user }: MessageModel): void {
    this.remember(user.fullname ?? "");
    void openDetailMessage({ userId: user.id, roomId: id });
  }

  clickMessage({ id, user, roomId }: MessageDetail): void {
    this.remember(this.state.contentSearch);
    void openDetailMessage({ userId: user?.id, roomId: roomId ?? undefined, messageId: id });
  }

  private searchData(): void {
    this.debouncer.stop();
    const keyword = this.state.contentSearch.trim();
    const isRepeated = keyword === this.state.keyword;
    void this.people.reload(isRepeated ? undefined : roomPages(keyword));
    void this.messages.reload(isRepeated ? undefined : MessageClient.searchMessage(keyword));
    this.update({ keyword });
  }

  private remember(text: string): void {
    const remembered = firstLetters(text.trim(), REMEMBERED);
    if (remembered) this.setHistories([remembered, ...this.state.histories.filter((each) => each !== remembered)]);
  }

  private setHistories(histories: string[]): void {
    this.update({ histories });
    history.set(histories);
  }

  private onMessage(event: ChatEvent): void {
    if (event.type === "ON_MESSAGE") return;
    if (event.type === "ON_ROOM_DELETED") return this.leave(event.roomIds);
    if (event.type === "ON_MESSAGE_DELETED") this.messages.remove(event.id);
    this.renew();
  }

  private renew(): void {
    if (!this.state.keyword) return;
    void this.people.renew();
    void this.messages.renew();
  }

  /** As far as somebody's name or words were found. */
  private roomsWith(userId: string): string[] {
    const { items: people = [] } = this.people.state;
    const { items: messages = [] } = this.messages.state;
    return [
      ...people.flatMap(({ id, user }) => (user.id === userId ? id : [])),
      ...messages.flatMap(({ roomId, user }) => (roomId && user?.id === userId ? roomId : [])),
    ];
  }

  private leave(roomIds: readonly string[]): void {
    const gone = (this.messages.state.items ?? []).filter(({ roomId }) => roomIds.includes(roomId ?? ""));
    for (const id of roomIds) this.people.remove(id);
    for (const { id } of gone) this.messages.remove(id);
  }
}
