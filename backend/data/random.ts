/** Numbers from 0 up to 1 that look random and are the same in each run. */
export function seeded(seed: number): () => number {
  return () => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed / 2_147_483_647;
  };
}

/** A number that is always the same for one text, and far from those of similar texts. */
export function seedOf(text: string): number {
  let seed = 0x811c9dc5;
  for (let at = 0; at < text.length; at++) seed = Math.imul(seed ^ text.charCodeAt(at), 0x01000193);
  seed = Math.imul(seed ^ (seed >>> 16), 0x85ebca6b);
  return ((seed ^ (seed >>> 13)) >>> 0) % 2_147_483_646;
}

/** Draws what is made up. The dice of one name always fall alike, whatever else is drawn. */
export class Dice {
  private readonly roll: () => number;

  constructor(name: string) {
    this.roll = seeded(seedOf(name) + 1);
  }

  chance(share: number): boolean {
    return this.roll() < share;
  }

  between(least: number, most: number): number {
    return least + Math.floor(this.roll() * (most - least + 1));
  }

  pick<Item>(items: readonly Item[]): Item {
    return items[Math.floor(this.roll() * items.length)]!;
  }

  /** So many different ones, or all there are. */
  some<Item>(items: readonly Item[], count: number): Item[] {
    const left = [...items];
    return Array.from(
      { length: Math.min(count, left.length) },
      () => left.splice(Math.floor(this.roll() * left.length), 1)[0]!,
    );
  }
}

/** Makes something up when somebody first asks for it, and keeps it from then on. */
export function onDemand<Key extends object, Value>(make: (key: Key) => Value): (key: Key) => Value {
  const made = new WeakMap<Key, Value>();
  return (key) => {
    let value = made.get(key);
    if (value === undefined) made.set(key, (value = make(key)));
    return value;
  };
}
