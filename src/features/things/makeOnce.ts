import { formatDate, formatServerDate } from "../../core/formats/dates.ts";
import { isSameText } from "../../core/formats/validation.ts";
import { BusinessException, UnsureException } from "../../core/server/failures.ts";
import { once, type Look, type Sent } from "../../core/server/once.ts";
import { t } from "../../core/texts.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";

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
   * before. Gives nothing where that can't be done: its author then looks at it, and may make another one. Without this, what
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

function timeOf({ createdTime, createdDate }: Made): Date {
  const time = createdTime ?? createdDate;
  return time ? formatServerDate(time) : new Date(0);
}

/** Whether something was made while a request was on its way. */
function isFrom({ began, ended }: Sent, made: Made): boolean {
  const time = timeOf(made).getTime();
  return time >= began - CLOCK_ERROR && time <= ended + CLOCK_ERROR;
}

const askToEdit = (made: Made): Promise<boolean> =>
  ask({
    title: t("error.sent-before-title"),
    message: t("error.sent-before", formatDate(timeOf(made), "HH:mm")),
    okText: t("error.sent-before-edit"),
    cancelText: t("error.sent-before-another"),
  });

const areSame = (one: Says = {}, other: Says = {}): boolean =>
  Object.keys({ ...one, ...other }).every((field) => one[field] === other[field]);

/**
 * `once` for what there may be several of that say the same, such as comments. Those that are `known` before the first try
 * aren't what it has made. `lost` is a try from before.
 */
export function makeOnce<Item extends Made>(known: () => Iterable<string> = () => [], lost?: Sent): MakeOnce<Item> {
  let others: Set<string> | undefined;
  let tried: Search<Item> | undefined;
  /** What was found and is being edited: nobody knows what it says until that has been answered. */
  let edits: string | undefined;

  const makeOrFind = async <Answer extends Item | undefined>(
    make: () => Promise<Answer>,
    search: Search<Item>,
  ): Promise<Answer> => {
    const { says, edit, look, explainedBy } = search;
    others ??= new Set(known());
    if (tried && !edit && !areSame(says, tried.says)) lost = undefined;
    let isRefused = false;
    const send = () => {
      tried = search;
      return make().catch((failure: unknown) => {
        isRefused = failure instanceof BusinessException && explainedBy?.includes(failure.errorCode) === true;
        throw failure;
      });
    };
    const sign = (item: Item) => (item.id === edits ? "own" : (edit && tried ? tried : search).signOf(item));
    const find = async (sent: Sent) => {
      lost = sent;
      const { newest, read } = edit && tried ? tried : search;
      const listed = (await newest()).filter((item) => !others!.has(item.id) && sign(item));
      const alike = await Promise.all(listed.map(async (item) => (read ? read(item.id) : item)));
      const said = alike.find((item) => sign(item) === "words" && isFrom(sent, item));
      const found = alike.find((item) => sign(item) === "own") ?? (isRefused ? undefined : said);
      if (found || alike.length === 0) return found;
      // Its user looks whether that is theirs. Who then tries again wants one more.
      for (const { id } of alike) others!.add(id);
      if (isRefused && !said) return undefined; // for that one, as the refusal says
      throw new UnsureException(look);
    };

    const made = await once(lost)<Item | undefined>(send, { ...search, find, isNew: true });
    if (!made) return made as Answer;
    const said = tried?.says;
    const isToEdit = edit && said && (made.id === edits || !areSame(says, said));
    const change = isToEdit ? edit(made, said) : undefined;
    if (isToEdit && !(change && (sign(made) === "own" || (await askToEdit(made))))) {
      lost = tried = edits = undefined;
      others.add(made.id);
      if (change) return makeOrFind(make, search);
      throw new UnsureException(look); // its user sees it, and may want another one
    }
    edits = made.id; // and is looked for once more until its change has arrived as well
    const done = change ? await change() : made;
    if (done) lost = tried = edits = others = undefined;
    return done as Answer;
  };
  return makeOrFind;
}
