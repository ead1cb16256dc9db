import { useEffect, useState } from "react";

/** What was tapped, for the few seconds in which its words show. A second tap takes them away at once. */
export function useShownBriefly<Key>(duration = 3000): [shown: Key | undefined, tap: (key: Key) => void] {
  const [shown, setShown] = useState<{ readonly key: Key }>();
  useEffect(() => {
    if (!shown) return undefined;
    const timer = setTimeout(() => setShown(undefined), duration);
    return () => clearTimeout(timer);
  }, [shown, duration]);
  return [shown?.key, (key) => setShown((before) => (before?.key === key ? undefined : { key }))];
}
