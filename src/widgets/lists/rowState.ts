import { createContext, useContext, useState } from "react";

/** What readers did to the rows of a list, for as long as the list is there. */
export const RowStatesContext = createContext<Map<string, unknown> | undefined>(undefined);

/** A state that is still there when a long list has left out its row for a while, and draws it again. */
export function useRowState<Value>(key: string, start: Value): [Value, (value: Value) => void] {
  const states = useContext(RowStatesContext);
  const [value, setValue] = useState(() => (states?.has(key) ? (states.get(key) as Value) : start));
  const keep = (next: Value) => {
    states?.set(key, next);
    setValue(next);
  };
  return [value, keep];
}
