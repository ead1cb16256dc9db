import { useEffect, useState, type RefObject } from "react";

/** Who stays so long doesn't only scroll past. */
const LOOKS_AT = 500;

/** Whether somebody has looked at something for a while: what they may want next can then load. */
export function useLookedAt(element: RefObject<HTMLElement | null>): boolean {
  const [looked, setLooked] = useState(false);
  useEffect(() => {
    if (looked) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const observer = new IntersectionObserver(
      (moments) => {
        clearTimeout(timer);
        if (moments.at(-1)?.isIntersecting) timer = setTimeout(() => setLooked(true), LOOKS_AT);
      },
      { threshold: 0.6 },
    );
    observer.observe(element.current!);
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [element, looked]);
  return looked;
}
