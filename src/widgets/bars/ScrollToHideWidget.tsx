import { useContext, useEffect, useState, type ReactNode } from "react";
import { ScrollerContext } from "../lists/RefreshArea.tsx";
import { scrolledBy } from "../lists/scrolledBy.ts";

/** Something at the top of a `RefreshArea`, over what scrolls: it makes way while the user scrolls down. */
export function ScrollToHideWidget({ children }: { children: ReactNode }): ReactNode {
  const scroller = useContext(ScrollerContext);
  const [isVisible, setVisible] = useState(true);

  useEffect(() => {
    const element = scroller!.current!;
    let before = scrolledBy(element);
    const look = () => {
      const now = scrolledBy(element);
      if (now !== before) setVisible(now < before);
      before = now;
    };
    element.addEventListener("scroll", look, { passive: true });
    return () => element.removeEventListener("scroll", look);
  }, [scroller]);

  return (
    <div
      className={`sticky top-0 z-10 h-0 transition-[opacity,visibility] duration-500 ${isVisible ? "" : "invisible opacity-0"}`}
    >
      {children}
    </div>
  );
}
