import { formatServerDate } from "../formats/dates.ts";
import { once } from "./once.ts";
import { whenSessionChanges } from "./session.ts";

/** Something that people make, with its time, which records call one or the other. */
interface Made {
  readonly id: string;
  readonly createdTime?: string | null | undefined;
  readonly createdDate?: string | null | undefined;
}

/** What tries have made. Another one that began before that, as where two videos go out at a time, has made something else. */
const claimed = new Set<string>();
whenSessionChanges(() => claimed.clear());

/** Nothing came of a try, and the user knows why. */
class ToldOtherwise extends Error {}

interface Search<Item> {
  /** Those that say the same, of what the user has made last. */
  readonly find: () => Promise<readonly Item[]>;
  /** For a form, which its user may change before they try again. */
  readonly form?: {
    /** All that goes into what it makes. */
    readonly says: Says;
    /** Deletes what it has made before it was changed. Gives what can't be deleted any more. */
    readonly remove: (made: Item) => Promise<Item | void>;
  };
}

type Says = Readonly<Record<string, unknown>>;

const areSame = (one: Says = {}, other: Says = {}): boolean =>
  Object.keys({ ...one, ...other }).every((field) => one[field] === other[field]);

/** Gives what was made. Nothing when `make` gives nothing, having told the user why. */
export type MakeOnce<Item> = <Answer extends Item | undefined>(
  make: () => Promise<Answer>,
  search: Search<Item>,
) => Promise<Answer>;

/**
 * `once` for what there may be several of that say the same, such as comments: what was there before the first try, as far
 * as `known` gives the ids, isn't what that try has made.
 */
export function makeOnce<Item extends Made>(known: () => Iterable<string> = () => []): MakeOnce<Item> {
  const doOnce = once();
  let before: ReadonlySet<string> | undefined;
  let tried: Search<Item> | undefined;
  return async <Answer extends Item | undefined>(make: () => Promise<Answer>, search: Search<Item>) => {
    before ??= new Set(known());
    const isNew = ({ id, createdTime, createdDate }: Item, since: number) => {
      const time = createdTime ?? createdDate;
      return !before?.has(id) && !claimed.has(id) && !!time && formatServerDate(time).getTime() >= since;
    };
    const change = async () => {
      tried = search;
      const made = await make();
      // As an answer it would end the search for what an earlier try may have made.
      if (made === undefined) throw new ToldOtherwise();
      return made;
    };
    const find = async (since: number) => {
      const { form } = search;
      const last = (form && tried) ?? search; // where there is no form, other words are another one
      const made = (await last.find()).find((item) => isNew(item, since));
      if (!made || !form || areSame(form.says, last.form?.says)) return made;
      return (await form.remove(made)) ?? undefined;
    };
    try {
      const made = await doOnce<Item>(change, find);
      before = undefined;
      claimed.add(made.id);
      return made as Answer;
    } catch (failure) {
      if (failure instanceof ToldOtherwise) return undefined as Answer;
      throw failure;
    }
  };
}
