import { createRef, type RefObject } from "react";
import type { VirtualizerHandle } from "virtua";
import type { ReadPlace } from "../../core/state/PagedList.ts";
import type { DrawnRow } from "./drawRows.tsx";

/** So many pixels before its end a list counts as read to the end. */
const NEARLY = 4;

/** What stays in sight while rows arrive and get their heights. */
type Held = "end" | ReadPlace;

/** Owns where somebody is in a list: whatever moves that place does it here. */
export class ListPlace {
  readonly rowsAt = createRef<HTMLDivElement>();
  readonly virtualizer = createRef<VirtualizerHandle>();
  private readonly scrollerAt: RefObject<HTMLElement | null>;
  /** A chat has its newest at the bottom, where one begins to read it. */
  private readonly fromEnd: boolean;
  /** Where the rows begin in what scrolls. */
  private start = Infinity;
  private rows: readonly DrawnRow[] = [];
  /** Where the item of a key stands, or -1. */
  private indexOf: (key: string) => number = () => -1;
  /** Nothing is missing beneath the rows. */
  private isWhole = true;
  /** An item until somebody scrolls, the end for as long as they are there. */
  private held: Held | undefined;
  private tellStart: ((start: number) => void) | undefined;

  constructor(scrollerAt: RefObject<HTMLElement | null>, fromEnd: boolean) {
    this.scrollerAt = scrollerAt;
    this.fromEnd = fromEnd;
    this.held = fromEnd ? "end" : undefined;
  }

  /** Minds everything that moves the rows, and tells where they begin. */
  watch(tellStart: (start: number) => void): () => void {
    const scroller = this.scrollerAt.current!;
    this.tellStart = tellStart;
    const listening = new AbortController();
    const options = { passive: true, capture: true, signal: listening.signal };
    const letGo = () => {
      if (this.held !== "end") this.held = undefined;
    };
    for (const act of ["pointerdown", "wheel", "keydown"]) addEventListener(act, letGo, options);

    // Asked for right after a layout, which is when the observer calls, measuring costs nothing.
    const observer = new ResizeObserver(() => this.settle());
    observer.observe(scroller.firstElementChild!);
    if (this.fromEnd) {
      observer.observe(scroller); // the keyboard takes a part of it
      let last = { top: 0, height: 0 };
      const follow = () => {
        const { scrollTop, clientHeight, scrollHeight } = scroller;
        // What gets higher, as when the keyboard goes, moves up by itself.
        const isReader = scrollTop < last.top && clientHeight === last.height;
        // Who has read to the end of a part reads on there.
        if (this.isWhole && scrollTop + clientHeight > scrollHeight - NEARLY) this.held = "end";
        else if (isReader && this.held === "end") this.held = undefined;
        last = { top: scrollTop, height: clientHeight };
      };
      scroller.addEventListener("scroll", follow, options);
    }
    return () => {
      observer.disconnect();
      listening.abort();
    };
  }

  /**
   * Tells the virtualizer, before rows are put above, where the list has got to. Else it goes by the places that the rows
   * had before: it would draw wrong ones first, and all of those in sight anew.
   */
  catchUp(): void {
    this.scrollerAt.current?.dispatchEvent(new Event("scroll"));
  }

  /** Takes the rows that are drawn from now on, how to find an item among theirs, and whether they reach the end. */
  draws(rows: readonly DrawnRow[], indexOf: (key: string) => number, isWhole: boolean): void {
    this.rows = rows;
    this.indexOf = indexOf;
    this.isWhole = isWhole;
  }

  /**
   * The first item in sight, which has to stay where it is when the rows change. There is none while a list is read from
   * its top, where what is new has to show, unless it `goesOnAbove`.
   */
  firstInSight(goesOnAbove: boolean): number | undefined {
    const top = this.scrollerAt.current?.scrollTop ?? 0;
    // On a tab that lies hidden nothing is in sight: there the rows are put away.
    const rows = this.virtualizer.current;
    if (!rows || (top <= this.start && !goesOnAbove)) return undefined;
    return this.rows[rows.findItemIndex(top)]?.first;
  }

  /** The first row that begins below what is in sight. */
  firstBelow(): number | undefined {
    const [scroller, rows] = [this.scrollerAt.current, this.virtualizer.current];
    if (!scroller || !rows) return undefined;
    const end = scroller.scrollTop + scroller.clientHeight;
    const next = end < this.start ? 0 : rows.findItemIndex(end) + 1;
    return next < this.rows.length ? next : undefined;
  }

  /**
   * The first rows are there, perhaps once more from another source. A browser that has scrolled up in between, since
   * nothing was left, looks like somebody who reads further up.
   */
  fill(): void {
    if (this.fromEnd) this.hold("end");
  }

  /** The first item in sight, and how far its beginning has gone out of it. Nothing at the top. */
  read(): { readonly item: number; readonly past: number } | undefined {
    const item = this.firstInSight(false);
    return item === undefined ? undefined : { item, past: this.scrollerAt.current!.scrollTop - this.placeOf(item) };
  }

  /** Goes to where one begins to read. What lies on a hidden tab moves nothing on the one that is read. */
  begin(): void {
    if (this.fromEnd) this.hold("end");
    else if (this.virtualizer.current) this.scrollerAt.current!.scrollTo({ top: 0, behavior: "instant" });
  }

  /** Brings an item to the top of what shows, or so far past it; false while it isn't there. */
  open(place: ReadPlace): boolean {
    const isThere = this.indexOf(place.key) >= 0;
    if (isThere) this.hold(place);
    return isThere;
  }

  private hold(what: Held): void {
    this.held = what;
    queueMicrotask(() => this.settle()); // the virtualizer may be drawing just now
  }

  /** Puts in its place what is held or read, after anything has changed its height. */
  private settle(): void {
    const [scroller, rows] = [this.scrollerAt.current, this.rowsAt.current];
    // Until somebody is told where the rows begin, none are drawn that could be put in their place.
    if (!this.tellStart || !scroller || !rows?.offsetParent) return;
    const before = this.start;
    const start = rows.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
    // Far down a long list, browsers measure less exactly.
    if (Math.abs(start - before) >= 1) {
      this.start = start;
      // What grows above them moves nothing away that somebody is reading.
      if (!this.held && scroller.scrollTop > before) scroller.scrollBy({ top: start - before, behavior: "instant" });
      this.tellStart(start);
    }

    if (this.held) this.goTo(this.placeOfHeld(scroller), scroller);
  }

  /** The same for rows that got their heights, before they show. */
  rowsMeasured(): void {
    if (this.held) this.settle();
  }

  private placeOfHeld(scroller: HTMLElement): number {
    const end = scroller.scrollHeight - scroller.clientHeight;
    if (!this.held || this.held === "end") return end;
    const item = this.indexOf(this.held.key);
    return item < 0 ? scroller.scrollTop : Math.min(end, this.placeOf(item) + this.held.past);
  }

  /** How far down an item stands at the top of what shows. */
  private placeOf(item: number): number {
    const row = this.rows.findLastIndex(({ first }) => first <= item);
    const covered = Number.parseFloat(getComputedStyle(this.scrollerAt.current!).scrollPaddingTop) || 0;
    return this.start + this.virtualizer.current!.getItemOffset(row) - covered;
  }

  private goTo(top: number, scroller: HTMLElement): void {
    if (Math.abs(top - scroller.scrollTop) < 1) return;
    scroller.scrollTo({ top, behavior: "instant" });
    scroller.dispatchEvent(new Event("scroll")); // has the rows there drawn before the next picture
  }
}
