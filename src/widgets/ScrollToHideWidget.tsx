import { useContext, useEffect, useState, type ReactNode } from "react";
import { ScrollerContext } from "./RefreshArea.tsx";

/** Something at the top of a `RefreshArea`, over what scrolls: it makes way while the user scrolls down. */
export function ScrollToHideWidget({ children }: { children: ReactNode }): ReactNode {
  const scroller = useContext(ScrollerContext);
  const [isVisible, setVisible] = useState(true);

  useEffect(() => {
    const element = scroller!.current!;
    let before = element.scrollTop;
    const look = () => {
      const now = element.scrollTop;
      // At the end, a phone's bounce moves back by itself.
      if (now + element.clientHeight < element.scrollHeight) setVisible(now < before || now <= 0);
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
