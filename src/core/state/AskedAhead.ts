import { BANNER, photoUrl, type Photo } from "../records/media.ts";
import { whenSessionChanges } from "../server/session.ts";

/** So many milliseconds the code of a page may take; a later page wants a newer answer. */
const LONGEST_WAY = 30_000;

/** What a page shows, asked for while its code is still on its way: with a weak signal that saves a second. */
export class AskedAhead<Value> {
  private readonly read: (id: string) => Promise<Value>;
  private readonly bannerOf: (answer: Value) => Photo | null | undefined;
  private readonly answers = new Map<string, Promise<Value>>();

  constructor(
    read: (id: string) => Promise<Value>,
    bannerOf: (answer: Value) => Photo | null | undefined = () => null,
  ) {
    this.read = read;
    this.bannerOf = bannerOf;
    // The answers tell what the one who asked may do, and nobody else.
    whenSessionChanges(() => this.answers.clear());
  }

  async ask(id: string): Promise<void> {
    const answer = this.read(id);
    const forget = () => {
      if (this.answers.get(id) === answer) this.answers.delete(id);
    };
    this.answers.set(id, answer);
    setTimeout(forget, LONGEST_WAY);
    await answer.then((value) => this.loadBanner(value), forget);
  }

  /** The page finds it in the browser's memory. */
  private loadBanner(answer: Value): void {
    const banner = this.bannerOf(answer);
    const url = banner && photoUrl(banner, BANNER.width, BANNER.height);
    if (url) new Image().src = url;
  }

  /** As it was asked for ahead, once, and else from the server. */
  take(id: string): Promise<Value> {
    const answer = this.answers.get(id);
    this.answers.delete(id);
    return answer ?? this.read(id);
  }
}
