import { useSyncExternalStore } from "react";

let width: number | undefined;

const measure = () => (width ??= document.getElementById("root")!.clientWidth);

function watch(notify: () => void): () => void {
  const forget = () => {
    width = undefined;
    notify();
  };
  addEventListener("resize", forget);
  return () => removeEventListener("resize", forget);
}

/** How wide the screen is, for what has to be computed. It is read once: reading it while scrolling costs a layout. */
export function useAppWidth(): number {
  return useSyncExternalStore(watch, measure);
}
