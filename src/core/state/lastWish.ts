import { once } from "../server/once.ts";
import { sessionNumber, whenSessionChanges } from "../server/session.ts";
import { whileUnderWay } from "../timing/underWay.ts";

interface Steps<Value> {
  /** Shows a value everywhere, by `Records.change`. */
  readonly show: (id: string, value: Value) => void;
  readonly send: (id: string, value: Value) => Promise<unknown>;
  /** What the server has, for when its answers get lost. Otherwise open lists look again once there is a connection. */
  readonly read?: (id: string, wanted: Value) => Promise<Value>;
}

const onlyInLists = () => Promise.reject(new Error("Only lists tell it"));

/**
 * For likes, saves and follows: what the user wants shows at once and goes back to what it was when the server
 * refuses. However quickly one taps, one request runs at a time, and only the last wish counts in the end.
 * The returned function tells whether the wish was that last one and came true. It fails with the server's refusal,
 * once for all the wishes of a quick hand.
 */
export function lastWish<Value>({ show, send, read = onlyInLists }: Steps<Value>) {
  interface Wishes {
    wanted: Value;
    count: number;
    done: Promise<void>;
  }
  const wishes = new Map<string, Wishes>();
  whenSessionChanges(() => wishes.clear());

  async function fulfil(id: string, wish: Wishes, confirmed: Value): Promise<void> {
    const session = sessionNumber();
    let known = confirmed;
    try {
      while (wish.wanted !== known) {
        const wanted = wish.wanted;
        const find = async () => (await read(id, wanted)) === wanted || undefined;
        const sending = whileUnderWay(once()<unknown>(() => send(id, wanted), { find })); // it may take several requests
        show(id, wanted); // now that it is under way, no other answer takes it back
        await sending;
        known = wanted;
      }
    } finally {
      if (session === sessionNumber()) {
        wishes.delete(id);
        // A refused wish goes back. An accepted one holds against what was asked for before it was.
        show(id, known);
      }
    }
  }

  return async (id: string, wanted: Value, confirmed: Value): Promise<boolean> => {
    const earlier = wishes.get(id);
    const wish = earlier ?? { wanted, count: 0, done: Promise.resolve() };
    const place = ++wish.count;
    if (earlier) {
      wish.wanted = wanted;
      show(id, wanted);
      const isDone = await wish.done.then(
        () => true,
        () => false,
      );
      return isDone && place === wish.count;
    }
    wishes.set(id, wish);
    wish.done = fulfil(id, wish, confirmed);
    await wish.done;
    return place === wish.count;
  };
}
