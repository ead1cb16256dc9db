interface Identified {
  readonly id: string;
}

/** Whether a record has as many new photos as were sent for it, whose answer got lost. The server gives them new ids. */
export function havePhotosArrived(
  sent: readonly File[] = [],
  before: readonly Identified[],
  now: readonly Identified[],
): boolean {
  const known = new Set(before.map(({ id }) => id));
  return now.filter(({ id }) => !known.has(id)).length === sent.length;
}
