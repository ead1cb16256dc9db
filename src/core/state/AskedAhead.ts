import { BANNER, photoUrl, type Photo } from "../records/media.ts";
import { whenSessionChanges } from "../server/session.ts";

/** So many milliseconds the code of a page may take; a later page wants a newer answer. */
const LONGEST_WAY = 30_000;

interface Answer<Value> {
  readonly coming: Promise<Value>;
  value?: Value;
}

/** What a page shows, asked for while its code is still on its way: with a weak signal that saves a second. */
export class AskedAhead<Value> {
  private readonly read: (id: string) => Promise<Value>;
  private readonly bannerOf: (value: Value) => Photo | null | undefined;
  private readonly answers = new Map<string, Answer<Value>>();

  constructor(read: (id: string) => Promise<Value>, bannerOf: (value: Value) => Photo | null | undefined = () => null) {
    this.read = read;
    this.bannerOf = bannerOf;
    // The answers tell what the one who asked may do, and nobody else.
    whenSessionChanges(() => this.answers.clear());
  }

  async ask(id: string): Promise<void> {
    const answer: Answer<Value> = { coming: this.read(id) };
    const forget = () => {
      if (this.answers.get(id) === answer) this.answers.delete(id);
    };
    this.answers.set(id, answer);
    setTimeout(forget, LONGEST_WAY);
    try {
      answer.value = await answer.coming;
      this.loadBanner(answer.value);
    } catch {
      forget();
    }
  }

  /** The page finds it in the browser's memory. */
  private loadBanner(value: Value): void {
    const banner = this.bannerOf(value);
    const url = banner && photoUrl(banner, BANNER.width, BANNER.height);
    if (url && "Image" in globalThis) Object.assign(new Image(), { fetchPriority: "high", src: url });
  }

  /** What has arrived already, for the page's first look. */
  peek(id: string): Value | undefined {
    return this.answers.get(id)?.value;
  }

  /** As it was asked for ahead, once, and else from the server. */
  take(id: string): Promise<Value> {
    const answer = this.answers.get(id);
    this.answers.delete(id);
    return answer?.coming ?? this.read(id);
  }
}
