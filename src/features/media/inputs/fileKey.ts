const keys = new WeakMap<File, number>();
let nextKey = 1;

/** Knows a chosen photo in a list by itself, since several can have one name. */
export function fileKey(file: File): number {
  const key = keys.get(file) ?? nextKey++;
  keys.set(file, key);
  return key;
}
