import { formatDate, formatServerDate } from "../../core/formats/dates.ts";
import { isSameText } from "../../core/formats/validation.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { BusinessException, NetworkException, OutdatedException, UnsureException } from "../../core/server/failures.ts";
import { once, type Look, type Sent } from "../../core/server/once.ts";
import { t } from "../../core/texts.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { lookThere } from "../../widgets/dialogs/unsure.tsx";

/** Something that people make, with its time, which records call one or the other. */
interface Made {
  readonly id: string;
  readonly createdTime?: string | null | undefined;
  readonly createdDate?: string | null | undefined;
}

/**
 * What tells that something is what a try has made:
 * - "own": its code or the ids of its files, which nothing else can have
 * - "words": all that it says, if it came while that try was on its way. Another phone may have said the very same, so its
 *   author is asked before that one changes
 * - "looks": as much as the server tells of it, such as the number of its photos, which is never certain
 */
export type Sign = "own" | "words" | "looks";

type Told = readonly [said: string | Date | null | undefined, kept: string | null | undefined];

/** The server keeps times to the second. */
const isKept = ([said, kept]: Told): boolean =>
  said instanceof Date
    ? !!kept && Math.abs(said.getTime() - formatServerDate(kept).getTime()) < 1000
    : isSameText(said, kept);

/** Something that is called the same may still be another one, unless it says the same in all else. */
export function signOfWords(called: readonly Told[], tells: readonly Told[] = []): Sign | undefined {
  if (!called.every(isKept)) return undefined;
  return tells.every(isKept) ? "words" : "looks";
}

/** All that goes into something new. */
export type Says = Readonly<Record<string, unknown>>;

export interface Search<Item> extends Omit<Look<Item>, "find"> {
  /** What the user has made last. */
  readonly newest: () => Promise<readonly Item[]>;
  /** Where that list has less of each. */
  readonly read?: (id: string) => Promise<Item>;
  /** Nothing when it is something else. */
  readonly signOf: (item: Item) => Sign | undefined;
  /** Where its user may change something before they try again. */
  readonly says?: Says;
  /**
   * Gives what makes of the first one what it says now, as if its author had opened it to edit it; `said` is what it said
   * before. Gives nothing where that can't be done: its author then decides whether to make another one. Without this, what
   * says something else is another one.
   */
  readonly edit?: (made: Item, said: Says) => (() => Promise<Item | undefined>) | undefined;
}

/** Gives what was made. Nothing when `make` gives nothing, having told the user why. */
export type MakeOnce<Item> = <Answer extends Item | undefined>(
  make: () => Promise<Answer>,
  search: Search<Item>,
) => Promise<Answer>;

/** The clocks of most phones are wrong by less. Where one is wrong by more, words tell nothing. */
const CLOCK_ERROR = 3000;

/** A slow server may be at it for so long after a request has ended. */
const LATE = 60_000;

function timeOf({ createdTime, createdDate }: Made): Date {
  const time = createdTime ?? createdDate;
  return time ? formatServerDate(time) : new Date(0);
}

/** Whether a request may have made it. */
export function isFrom({ began, ended }: Sent, made: Made): boolean {
  const time = timeOf(made).getTime();
  return time >= began - CLOCK_ERROR && time <= ended + LATE;
}

const areSame = (one: Says = {}, other: Says = {}): boolean =>
  Object.keys({ ...one, ...other }).every((field) => one[field] === other[field]);

interface Candidate<Item> {
  readonly item: Item;
  readonly sign: Sign;
}

const SIGNS: readonly Sign[] = ["own", "words", "looks"];

/** The first one becomes what its author says now. */
const EDIT = { title: "error.sent-before-title", message: "error.sent-before", okText: "error.sent-before-edit" };
/** Its author looks whether it is that one. */
const LOOK = {
  title: "error.may-have-arrived-title",
  message: "error.sent-alike",
  okText: "error.may-have-arrived-look",
};

/** Asks what to do with what a try from before has made, or maybe another phone. False for: make another one. */
const askAbout = (first: Made, { title, message, okText }: typeof EDIT): Promise<boolean> =>
  ask({
    title: t(title),
    message: t(message, formatDate(timeOf(first), "HH:mm")),
    okText: t(okText),
    cancelText: t("error.send-another"),
  });

/**
 * `once` for what there may be several of that say the same, such as comments. Those that are `known` before the first try
 * aren't what it has made. `lost` is a try from before.
 */
export function makeOnce<Item extends Made>(known: () => Iterable<string> = () => [], lost?: Sent): MakeOnce<Item> {
  let before: Set<string> | undefined;
  let tried: Search<Item> | undefined;
  /** What was found and is being edited: nobody knows what it says until that has been answered. */
  let edits: string | undefined;

  /** What may have come of a request, the likeliest first. */
  async function candidates(
    { newest, read, signOf, edit }: Search<Item>,
    sent: Sent,
    others: ReadonlySet<string>,
  ): Promise<Candidate<Item>[]> {
    const sign = (item: Item): Sign | undefined => {
      const told = item.id === edits ? "own" : signOf(item);
      // Another phone may have corrected it, or this one's clock is wrong. Short words are often said twice.
      const maybe = edit && "looks";
      if (told === "own" || isFrom(sent, item)) return told ?? maybe;
      return told && maybe;
    };
    const listed = (await newest()).filter((item) => !others.has(item.id) && sign(item));
    const alike = await Promise.all(listed.map(async (item) => (read ? read(item.id) : item)));
    return SIGNS.flatMap((each) => alike.filter((item) => sign(item) === each).map((item) => ({ item, sign: each })));
  }

  const settle = <Answer extends Item | undefined>(made: Answer): Answer => {
    if (made) lost = tried = edits = before = undefined;
    return made;
  };

  return async <Answer extends Item | undefined>(make: () => Promise<Answer>, search: Search<Item>) => {
    const { says, edit, look, explainedBy } = search;
    const { topPage } = navigator;
    const others = (before ??= new Set(known())); // another one may be there before this one is answered
    /** Its author then knows them. Who tries again wants one more. */
    const leaveOut = (alike: readonly Candidate<Item>[]) => {
      for (const { item } of alike) others.add(item.id);
    };
    if (tried && !edit && !areSame(says, tried.says)) lost = undefined;

    if (lost) {
      const first = tried ?? search;
      const alike = await once(lost)<Candidate<Item>[]>(async () => [], {
        find: (sent) => candidates(first, sent, others),
        isNew: true,
        look,
      });
      const [found] = alike;
      if (found) {
        const { item, sign } = found;
        const isCertain = sign !== "looks";
        if (isCertain && item.id !== edits && areSame(says, first.says)) return settle(item as Answer);
        const change = isCertain && edit?.(item, first.says ?? {});
        const isOwn = item.id === edits || search.signOf(item) === "own";
        // Who has gone on to something else isn't asked: either answer would change something.
        if (!(change && isOwn) && navigator.topPage !== topPage) throw new UnsureException(look);
        if (change && (isOwn || (await askAbout(item, EDIT)))) {
          edits = item.id; // until its change has arrived as well
          return settle((await change()) as Answer);
        }
        lost = tried = edits = undefined;
        leaveOut(alike);
        if (!change && (await askAbout(item, LOOK))) {
          lookThere(look);
          throw new NetworkException("Its author looks at the first one", true);
        }
      }
    }

    let isRefused = false;
    const send = () => {
      tried = search;
      const began = Date.now();
      return make().catch((failure: unknown) => {
        // Its author signs in again, and goes on.
        if (failure instanceof OutdatedException) lost = { began, ended: Date.now() };
        isRefused = failure instanceof BusinessException && explainedBy?.includes(failure.errorCode) === true;
        throw failure;
      });
    };
    const find = async (sent: Sent) => {
      lost = isRefused ? undefined : sent;
      const alike = await candidates(search, sent, others);
      const [found] = alike;
      if (!found || found.sign === "own" || (found.sign === "words" && !isRefused)) return found?.item;
      leaveOut(alike);
      if (isRefused && found.sign === "looks") return undefined; // for that one, as the refusal says
      throw new UnsureException(look);
    };
    return settle((await once()<Item | undefined>(send, { ...search, find, isNew: true })) as Answer);
  };
}
