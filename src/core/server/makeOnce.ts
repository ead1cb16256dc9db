import { formatServerDate } from "../formats/dates.ts";
import { UnsureException } from "./failures.ts";
import { once, UNSURE } from "./once.ts";
import { whenSessionChanges } from "./session.ts";

/** Something that people make, with its time, which records call one or the other. */
interface Made {
  readonly id: string;
  readonly createdTime?: string | null | undefined;
  readonly createdDate?: string | null | undefined;
}

/**
 * What tells that something is what a try has made:
 * - "own": its code or the ids of its files, which nothing else can have
 * - "words": all that it says and has attached, which somebody may have sent from another phone as well
 * - "looks": as much as the server tells of it, such as the number of its photos, which is never certain
 */
export type Sign = "own" | "words" | "looks";

export interface Search<Item> {
  /** What the user has made last. */
  readonly newest: () => Promise<readonly Item[]>;
  /** Nothing when it is something else. */
  readonly signOf: (item: Item) => Sign | undefined;
  /** See `once`. */
  readonly explainedBy?: readonly string[];
  /** Opens the page where its user sees whether it is there, if that isn't the one that they are on. */
  readonly look?: () => void;
  /** For a form, which its user may change before they try again. */
  readonly form?: {
    /** All that goes into what it makes. */
    readonly says: Says;
    /**
     * Makes of the first one what the form says now, as if its author had opened it to edit it. `ANOTHER` when they want
     * both; nothing when they don't, or know why it isn't done. `said` is what the first one was made of.
     */
    readonly edit: (made: Item, said: Says) => Promise<Item | typeof ANOTHER | undefined>;
  };
}

/** What the form says becomes one more. */
export const ANOTHER = Symbol("another");

export type Says = Readonly<Record<string, unknown>>;

const areSame = (one: Says, other: Says): boolean =>
  Object.keys({ ...one, ...other }).every((field) => one[field] === other[field]);

/** Gives what was made. Nothing when `make` gives nothing, having told the user why. */
export type MakeOnce<Item> = <Answer extends Item | undefined>(
  make: () => Promise<Answer>,
  search: Search<Item>,
) => Promise<Answer>;

/** What tries have made from here. Another one that was under way at that time has made something else. */
const claimed = new Set<string>();
whenSessionChanges(() => claimed.clear());

/** By so much a phone's clock may be behind the server's. */
const CLOCK_ERROR = 10_000;

/**
 * `once` for what there may be several of that say the same, such as comments: what was there before the first try, as far
 * as `known` gives the ids, isn't what that try has made.
 */
export function makeOnce<Item extends Made>(known: () => Iterable<string> = () => []): MakeOnce<Item> {
  const doOnce = once();
  let before: ReadonlySet<string> | undefined;
  let tried: { readonly search: Search<Item>; readonly since: number } | undefined;
  let made: Item | undefined;

  /** Only words that came while this one was on its way are certain to be its own. */
  const isSure = (sign: Sign, { createdTime, createdDate }: Item): boolean => {
    const time = createdTime ?? createdDate;
    if (sign !== "words" || !time) return sign === "own";
    const created = formatServerDate(time).getTime(); // in whole seconds
    return created + 1000 > tried!.since && created <= Date.now() + CLOCK_ERROR;
  };

  async function find(): Promise<Item | typeof UNSURE | undefined> {
    const { newest, signOf } = tried!.search;
    let isUnsure = false;
    for (const item of await newest()) {
      const sign = before?.has(item.id) || claimed.has(item.id) ? undefined : signOf(item);
      if (sign && isSure(sign, item)) return item;
      isUnsure ||= sign !== undefined;
    }
    return isUnsure ? UNSURE : undefined;
  }

  const forget = () => ([made, before, tried] = [undefined, undefined, undefined]);

  return async function makeIt<Answer extends Item | undefined>(make: () => Promise<Answer>, search: Search<Item>) {
    before ??= new Set(known());
    const change = async () => {
      tried = { search, since: Date.now() };
      return make();
    };
    made ??= await doOnce<Item | undefined>(change, { find, explainedBy: search.explainedBy ?? [] }).catch(
      (failure: unknown) => {
        throw failure instanceof UnsureException ? new UnsureException(search.look) : failure;
      },
    );
    if (!made) return undefined as Answer;
    claimed.add(made.id);
    const { form } = search;
    // It stays as it is known here until its change has arrived, too.
    const said = tried?.search.form?.says ?? {};
    if (form && !areSame(form.says, said)) {
      const edited = await form.edit(made, said);
      if (edited === ANOTHER) {
        forget();
        return makeIt(make, search);
      }
      if (!edited) return undefined as Answer;
      made = edited;
    }
    const answer = made as Answer;
    forget();
    return answer;
  };
}
