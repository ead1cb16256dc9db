/** The other end of a link, and when it was made in the order of all links. */
export interface Linked {
  readonly id: string;
  readonly rank: number;
}

/** Who follows, blocks or looked up whom. */
export class Links {
  private readonly from = new Map<string, Map<string, number>>();
  private readonly to = new Map<string, Map<string, number>>();
  private made = 0;

  /** A link made again counts as the newest. */
  add(from: string, to: string): void {
    this.remove(from, to);
    const rank = ++this.made;
    put(this.from, from, to, rank);
    put(this.to, to, from, rank);
  }

  remove(from: string, to: string): void {
    this.from.get(from)?.delete(to);
    this.to.get(to)?.delete(from);
  }

  has(from: string, to: string): boolean {
    return this.from.get(from)?.has(to) ?? false;
  }

  /** Whom somebody links to, newest first. */
  of(from: string): Linked[] {
    return newestFirst(this.from.get(from));
  }

  /** Who links to somebody, newest first. */
  towards(to: string): Linked[] {
    return newestFirst(this.to.get(to));
  }

  countTowards(to: string): number {
    return this.to.get(to)?.size ?? 0;
  }
}

function put(links: Map<string, Map<string, number>>, key: string, other: string, rank: number): void {
  const others = links.get(key);
  if (others) others.set(other, rank);
  else links.set(key, new Map([[other, rank]]));
}

function newestFirst(links: Map<string, number> | undefined): Linked[] {
  return [...(links ?? [])].map(([id, rank]) => ({ id, rank })).toReversed();
}
