import { isSame } from "./Form.ts";

/**
 * For what the server takes as a whole: gives what an editor says, but for all that its user has left as it was `before`,
 * what has become of that by now. Another phone may have changed it. Keep one for as long as they can try again: what was
 * sent once stays theirs, also when they take it back.
 *
 * Tell it what is said once for each time that they save: when that is sent once more by itself, what another phone has saved
 * since the first try stays.
 */
export function editedSince<Said extends object>(
  before: Partial<Said>,
): (said: Said) => (newest: Partial<Said>) => Said {
  const own = new Set<keyof Said>();
  return (said) => {
    let found: Partial<Said> | undefined;
    return (newest) => {
      const first = (found ??= newest);
      const fields = Object.keys({ ...before, ...newest, ...said }) as (keyof Said)[];
      for (const field of fields) if (!isSame(said[field], before[field])) own.add(field);
      const others = fields.filter((field) => !own.has(field) || !isSame(newest[field], first[field]));
      return { ...said, ...Object.fromEntries(others.map((field) => [field, newest[field]])) };
    };
  };
}
