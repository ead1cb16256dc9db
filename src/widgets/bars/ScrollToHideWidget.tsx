import { useContext, useEffect, useState, type ReactNode } from "react";
import { ScrollerContext } from "../lists/RefreshArea.tsx";

/** Something at the top of a `RefreshArea`, over what scrolls: it makes way while the user scrolls down. */
export function ScrollToHideWidget({ children }: { children: ReactNode }): ReactNode {
  const scroller = useContext(ScrollerContext);
  const [isVisible, setVisible] = useState(true);

  useEffect(() => {
    const element = scroller!.current!;
    // A phone's bounce goes beyond both ends, and back by itself.
    const place = () => Math.max(0, Math.min(element.scrollTop, element.scrollHeight - element.clientHeight));
    let before = place();
    const look = () => {
      const now = place();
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
