import { sessionNumber, whenSessionChanges } from "./session.ts";

interface Steps<Value> {
  /** Shows a value everywhere, at once. */
  readonly show: (id: string, value: Value) => void;
  readonly send: (id: string, value: Value) => Promise<unknown>;
}

/**
 * For likes, saves and follows: what the user wants shows at once and goes back to what it was when the server
 * refuses. However quickly one taps, one request runs at a time, and only the last wish counts in the end.
 * The returned function fails with the server's refusal, once for all the wishes of a quick hand.
 */
export function lastWish<Value>({ show, send }: Steps<Value>) {
  interface Wish {
    wanted: Value;
    done: Promise<void>;
  }
  const wishes = new Map<string, Wish>();
  whenSessionChanges(() => wishes.clear());

  async function fulfil(id: string, wish: Wish, confirmed: Value): Promise<void> {
    const session = sessionNumber();
    let known = confirmed;
    try {
      while (wish.wanted !== known) {
        const sent = wish.wanted;
        await send(id, sent);
        known = sent;
      }
    } finally {
      if (session === sessionNumber()) {
        wishes.delete(id);
        // A refused wish goes back. Of an accepted one, an answer that was under way may have brought back the old value.
        show(id, known);
      }
    }
  }

  const wishFor = (id: string, wanted: Value, confirmed: Value): Promise<void> => {
    show(id, wanted);
    const earlier = wishes.get(id);
    if (earlier) {
      earlier.wanted = wanted;
      return earlier.done.catch(() => {});
    }
    const wish: Wish = { wanted, done: Promise.resolve() };
    wishes.set(id, wish);
    wish.done = fulfil(id, wish, confirmed);
    return wish.done;
  };
  return Object.assign(wishFor, {
    /** What the server tells of it now may be older than the wish. */
    isUnderWay: (id: string) => wishes.has(id),
  });
}
