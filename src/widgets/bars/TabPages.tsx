import { useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { TabBar } from "./TabBar.tsx";

interface Props {
  readonly titles: readonly string[];
  /** The page that shows first. */
  readonly initial?: number;
  /** Told of a tapped title, not of a swipe. */
  readonly onTap?: (index: number) => void;
  /** Told of the page that shows now, whether it was tapped or swiped to. */
  readonly onTurn?: (index: number) => void;
  /** Titles that need it can be pushed along. */
  readonly isScrollable?: boolean;
  /** Off: a page that has left the sight is made anew when one comes back to it. */
  readonly keepsPages?: boolean;
  /** Off: the titles alone turn the pages. */
  readonly canSwipe?: boolean;
  /** The chosen title stands in a coloured field, and a tap shows its page at once: none between them comes into sight. */
  readonly hasPills?: boolean;
  /** The titles are white, as they lie on a dark picture. */
  readonly onPicture?: boolean;
  /** One for each title. */
  readonly children: readonly ReactNode[];
}

/** Pages side by side, to swipe through or to choose by their titles. Each is made when it first comes into sight. */
export function TabPages({
  titles,
  initial = 0,
  onTap,
  onTurn,
  isScrollable = false,
  keepsPages = true,
  canSwipe = true,
  hasPills = false,
  onPicture = false,
  children,
}: Props): ReactNode {
  const row = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(initial);
  const [opened, setOpened] = useState<readonly number[]>([initial]);

  useLayoutEffect(() => {
    row.current!.scrollTo({ left: initial * row.current!.clientWidth, behavior: "instant" });
  }, [initial]);

  const open = (...inSight: readonly number[]) =>
    setOpened((before) => {
      const pages = [...new Set(keepsPages ? [...before, ...inSight] : inSight)];
      return pages.length === before.length && pages.every((page) => before.includes(page)) ? before : pages;
    });

  const follow = () => {
    const { scrollLeft, clientWidth } = row.current!;
    if (clientWidth === 0) return;
    const place = Math.round((scrollLeft / clientWidth) * 100) / 100; // a page at rest may miss its place by a hair
    const nearest = Math.round(place);
    if (nearest !== current) onTurn?.(nearest);
    setCurrent(nearest);
    open(Math.floor(place), Math.ceil(place));
  };

  const choose = (index: number) => {
    open(current, index);
    row.current!.scrollTo({
      left: index * row.current!.clientWidth,
      behavior: hasPills ? "instant" : "auto",
    });
    onTap?.(index);
  };

  return (
    <>
      <TabBar {...{ titles, current, isScrollable, hasPills, onPicture }} onTap={choose} />
      <div
        ref={row}
        onScroll={follow}
        className={`flex min-h-0 grow snap-x snap-mandatory overscroll-x-contain no-scrollbar motion-safe:scroll-smooth ${canSwipe ? "overflow-x-auto" : "overflow-x-hidden"}`}
      >
        {titles.map((title, index) => (
          <div
            key={title}
            role="tabpanel"
            aria-label={title}
            inert={index !== current}
            tabIndex={0} // a page may have nothing else for the keyboard to stand on
            className="flex -outline-offset-2 w-full shrink-0 snap-start snap-always flex-col"
          >
            {opened.includes(index) && children[index]}
          </div>
        ))}
      </div>
    </>
  );
}
