import { useContext, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { ScrollerContext, ShownContext } from "../lists/RefreshArea.tsx";
import { TabBar } from "./TabBar.tsx";

interface Props {
  /** They may change, such as a number in them. */
  readonly titles: readonly string[];
  /** Stays at the top together with them. */
  readonly heading?: ReactNode;
  /** The tab that shows first. */
  readonly initial?: number;
  readonly onTap?: (index: number) => void;
  /** One for each title, such as `PagedRows`. Each is made when it is first chosen. */
  readonly children: readonly ReactNode[];
}

/**
 * Tabs below other things in a `RefreshArea`. Their titles stay at its top while one reads on, and each tab is found
 * again where one has left it. Where the area begins under the notch (see its `className`), the titles keep below that:
 * the white above them then reaches over what stands before the tabs, which has to lie higher ("relative z-20").
 */
export function InnerTabs({ titles, heading, initial = 0, onTap, children }: Props): ReactNode {
  const scroller = useContext(ScrollerContext)!;
  const area = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(initial);
  const [opened, setOpened] = useState<readonly number[]>([initial]);
  const places = useRef(new Map<number, number>());

  const choose = (index: number) => {
    places.current.set(current, scroller.current!.scrollTop);
    if (!opened.includes(index)) setOpened([...opened, index]);
    setCurrent(index);
    onTap?.(index);
  };

  const before = useRef(initial);
  useLayoutEffect(() => {
    if (before.current === current) return;
    const [page, tabs] = [scroller.current!, area.current!];
    const left = places.current.get(before.current)!;
    const found = places.current.get(current) ?? 0;
    before.current = current;
    // A short tab too is high enough to have its titles at the top.
    tabs.style.minHeight = `${page.clientHeight}px`;
    const start = tabs.getBoundingClientRect().top - page.getBoundingClientRect().top + page.scrollTop;
    page.scrollTo({ top: found > start ? found : Math.min(left, start), behavior: "instant" });
  }, [current, scroller]);

  return (
    <div ref={area} className="-mt-(--ring-inset) flex shrink-0 grow flex-col">
      <div className="sticky top-0 z-10 bg-white pt-(--ring-inset)">
        {heading}
        <TabBar titles={titles} current={current} onTap={choose} />
      </div>
      {titles.map((title, index) => (
        <div key={index} role="tabpanel" aria-label={title} hidden={index !== current} className="flex grow flex-col">
          <ShownContext value={index === current}>{opened.includes(index) && children[index]}</ShownContext>
        </div>
      ))}
    </div>
  );
}
