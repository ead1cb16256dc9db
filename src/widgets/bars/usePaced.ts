import { useEffect, useState } from "react";
import { Debouncer } from "../../core/timing/pace.ts";

/** What was typed last, once no key has come for a while. */
export function usePaced(typed: string): string {
  const [debouncer] = useState(() => new Debouncer());
  const [paced, setPaced] = useState(typed);
  useEffect(() => debouncer.run(() => setPaced(typed)), [debouncer, typed]);
  return paced;
}
