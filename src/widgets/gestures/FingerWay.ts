export interface Spot {
  readonly x: number;
  readonly y: number;
}

/** What the fingers on an element do. */
export interface Hand {
  readonly fingers: number;
  /** Their middle, in the window. */
  readonly at: Spot;
  /** How far that has come since a finger last came or left. */
  readonly moved: Spot;
  /** How many times as far apart two of them are as then. */
  readonly spread: number;
  /** In pixels a millisecond. A hand that rested has none. */
  readonly pace: Spot;
}

const STILL: Spot = { x: 0, y: 0 };
/** How far back the pace looks, and after how long without a movement there is none, in milliseconds. */
const LATELY = 100;
const RESTED = 50;

const minus = (a: Spot, b: Spot): Spot => ({ x: a.x - b.x, y: a.y - b.y });
const middle = ([a, b = a]: readonly Spot[]): Spot => ({ x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 });
const apart = ([a, b]: readonly Spot[]): number => (a && b ? Math.max(1, Math.hypot(a.x - b.x, a.y - b.y)) : 1);

/** The way of one or two fingers since one of them last came or left. */
export class FingerWay {
  private readonly start: readonly Spot[];
  private spots: readonly Spot[];
  private lately: readonly { readonly time: number; readonly at: Spot }[];

  constructor(time: number, spots: readonly Spot[]) {
    this.start = this.spots = spots;
    this.lately = [{ time, at: middle(spots) }];
  }

  goTo(time: number, spots: readonly Spot[]): void {
    this.spots = spots;
    // Of a quick flick, a busy phone tells a single movement.
    const lately = this.lately.filter((each) => time - each.time < LATELY || each === this.lately.at(-1));
    this.lately = [...lately, { time, at: middle(spots) }];
  }

  handAt(time: number): Hand {
    const at = middle(this.spots);
    return {
      fingers: this.spots.length,
      at,
      moved: minus(at, middle(this.start)),
      spread: apart(this.spots) / apart(this.start),
      pace: this.paceAt(time),
    };
  }

  /** After the browser took the movement over, it counts as none. */
  handCalledOff(): Hand {
    return { fingers: this.spots.length, at: middle(this.spots), moved: STILL, spread: 1, pace: STILL };
  }

  private paceAt(time: number): Spot {
    const first = this.lately[0]!;
    const last = this.lately.at(-1)!;
    if (time - last.time > RESTED) return STILL;
    const way = minus(last.at, first.at);
    const duration = Math.max(1, last.time - first.time);
    return { x: way.x / duration, y: way.y / duration };
  }
}
