import { useLayoutEffect, useRef, useState } from "react";
import type { ListPlace } from "./ListPlace.ts";
import { sameStart } from "./sameStart.ts";

interface Listed<Item> {
  readonly items: readonly Item[] | undefined;
  /** Further rows stand above. */
  readonly hasEarlier: boolean;
  readonly keyOf: (item: Item) => string;
}

interface KeptPlace<Item> {
  /** What to draw. Of a list that has just changed, that is first only what changed above those that are read. */
  readonly items: readonly Item[] | undefined;
  /** Rows came or went above, and those that are read have to stay where they are. */
  readonly keepsPlace: boolean;
  /** So many more came than went since the list was last read from its top. */
  readonly newAbove: number;
}

const fromTop = <Item>(items: readonly Item[] | undefined) => ({ items, keepsPlace: false, newAbove: 0 });

/** How a change of the items moves what is read, of which the first item in sight that is still there tells. */
function placeAfter<Item>(
  items: readonly Item[],
  { items: shown = [], newAbove }: KeptPlace<Item>,
  inSight: number,
  keyOf: (item: Item) => string,
): KeptPlace<Item> {
  // Most often there is only more below.
  if (Math.max(inSight, 1) < sameStart(shown, items)) return { items, keepsPlace: false, newAbove };
  const places = new Map(items.map((item, index) => [keyOf(item), index]));
  const placeOf = (item: Item) => places.get(keyOf(item));
  // What comes first now may have been put there alone, from among the others.
  const before = shown.findIndex((item, index) => index >= inSight && (placeOf(item) ?? 0) > 0);
  if (before < 0) return fromTop(items);
  const now = placeOf(shown[before]!)!;
  if (now === before) return { items, keepsPlace: false, newAbove };
  const below = shown.slice(before).filter((item) => (placeOf(item) ?? now) >= now);
  const isSameBelow = now + below.length === items.length;
  return {
    items: isSameBelow ? items : [...items.slice(0, now), ...below],
    keepsPlace: true,
    newAbove: newAbove + now - before,
  };
}

/** Keeps what is read in its place while the items of a list change; one that is all new begins anew. */
export function useKeptPlace<Item>(place: ListPlace, { items, hasEarlier, keyOf }: Listed<Item>): KeptPlace<Item> {
  const [latest, setLatest] = useState({ items, hasEarlier });
  const [kept, setKept] = useState<KeptPlace<Item>>(() => fromTop(items));
  if (items !== latest.items || hasEarlier !== latest.hasEarlier) {
    setLatest({ items, hasEarlier });
    if (items !== latest.items) {
      const inSight = place.firstInSight(latest.hasEarlier);
      setKept(items && inSight !== undefined ? placeAfter(items, kept, inSight, keyOf) : fromTop(items));
    }
  }
  useLayoutEffect(() => {
    // The virtualizer can't take what changed below together with what changed above.
    // oxlint-disable-next-line react/set-state-in-effect
    if (kept.items !== items) setKept({ ...kept, items, keepsPlace: false });
  }, [kept, items]);

  const before = useRef(items);
  useLayoutEffect(() => {
    const shown = before.current;
    before.current = items;
    if (items && !shown) place.fill();
    if (!items || !shown || items[0] === shown[0]) return;
    const known = new Set(shown.map(keyOf));
    if (known.size > 0 && !items.some((item) => known.has(keyOf(item)))) place.begin();
  }, [items, keyOf, place]);
  return kept;
}
