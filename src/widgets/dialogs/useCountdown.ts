import { useEffect, useState } from "react";

/** The seconds left of a wait, below zero a second after it is over. A phone that slept meanwhile doesn't prolong it. */
export function useCountdown(duration: number): number {
  const [left, setLeft] = useState(duration);
  useEffect(() => {
    const end = Date.now() + duration * 1000;
    const timer = setInterval(() => {
      const now = Math.ceil((end - Date.now()) / 1000);
      setLeft(now);
      if (now < 0) clearInterval(timer);
    }, 200);
    return () => clearInterval(timer);
  }, [duration]);
  return left;
}
