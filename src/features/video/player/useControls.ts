import { useEffect, useRef, useState } from "react";

/** How long they stay by themselves. */
const SHOWN = 1000;

/** Whether a player's buttons show. */
export function useControls() {
  const [areShown, setShown] = useState(false);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(hiding.current), []);

  const change = (shown: boolean) => {
    clearTimeout(hiding.current);
    setShown(shown);
  };
  return {
    areShown,
    hide: () => change(false),
    /** Until they are hidden. */
    keep: () => change(true),
    showBriefly: () => {
      change(true);
      hiding.current = setTimeout(() => setShown(false), SHOWN);
    },
  };
}
