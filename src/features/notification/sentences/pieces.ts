import { isolated } from "../../../core/formats/isolated.ts";
import { shortened } from "../../../core/formats/shortened.ts";
import { t } from "../../../core/texts.ts";

/** A part of a sentence that stands out. */
export interface Marked {
  readonly text: string;
  /** Of a code, which is no name. */
  readonly isCode?: boolean;
}

/** What a sentence is put together from. Blanks beside each other count as one. */
export type Piece = string | Marked;

const LONGEST = 60;

type Text = string | null | undefined;

/** A name, as far as it leaves room for what is told, or nothing where there is none. */
export const marked = (text: Text): Piece => (text ? { text: isolated(shortened(text, LONGEST)) } : "");

/** The first letters of somebody's name. */
export const shortName = (name: Text): string => shortened(name ?? "", 24, 25);

/** The first letters of a campaign's name. */
export const shortTitle = (title: Text): string => shortened(title ?? "", 44, 45);

export const inQuotes = (text: Text): string => (text ? `“${text}”` : "");

/** " and 3 others", or nothing when there are none. */
export function andOthers(count: number | null | undefined): string {
  return count && count > 0 ? ` ${t("notification.and")} ${t("notification.other", count)}` : "";
}

/** A text whose gaps, written {}, are filled with pieces in their order. */
export function filled(text: string, ...values: readonly Piece[]): Piece[] {
  return text.split("{}").flatMap((part, index) => (index > 0 ? [values[index - 1] ?? "", part] : [part]));
}

/** A name that was shortened, or an abbreviation. */
const endsWithDot = (piece: Piece | undefined) => typeof piece === "object" && /\.\u2069?$/.test(piece.text);

/**
 * Closes what the name of something that is gone has left open: no blank before a full stop, a capital to begin with. A
 * full stop behind a name that has its own falls away.
 */
export function withoutGaps(pieces: readonly Piece[]): Piece[] {
  const joined: Piece[] = [];
  for (const piece of pieces) {
    const last = joined.at(-1);
    if (typeof piece === "string" && typeof last === "string") joined[joined.length - 1] = last + piece;
    else joined.push(piece);
  }
  return joined.map((piece, index) => {
    if (typeof piece !== "string") return piece;
    const closed = piece.replaceAll(/\s+(?=[.,])/g, "");
    const text = endsWithDot(joined[index - 1]) ? closed.replace(/^\./, "") : closed;
    return index > 0 ? text : text.trimStart().replace(/^./u, (letter) => letter.toUpperCase());
  });
}
