import { whenSessionChanges } from "../server/session.ts";

/** So many milliseconds the code of a page may take; a later page wants a newer answer. */
const LONGEST_WAY = 30_000;

/** What a page shows, asked for while its code is still on its way: with a weak signal that saves a second. */
export class AskedAhead<Value> {
  private readonly read: (id: string) => Promise<Value>;
  private readonly answers = new Map<string, Promise<Value>>();

  constructor(read: (id: string) => Promise<Value>) {
    this.read = read;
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
    await answer.catch(forget);
  }

  /** As it was asked for ahead, once, and else from the server. */
  take(id: string): Promise<Value> {
    const answer = this.answers.get(id);
    this.answers.delete(id);
    return answer ?? this.read(id);
  }
}
