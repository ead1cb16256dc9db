/** So many items with which both lists begin. */
export function sameStart<Item>(one: readonly Item[], other: readonly Item[]): number {
  const shorter = Math.min(one.length, other.length);
  let same = 0;
  while (same < shorter && one[same] === other[same]) same++;
  return same;
}
