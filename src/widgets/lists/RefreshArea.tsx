import {
  createContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
  type RefObject,
} from "react";
import { t } from "../../core/texts.ts";
import { watchPull } from "../gestures/watchPull.ts";
import { usePagePlace } from "./usePagePlace.ts";

/** The element that scrolls, for what is drawn in it. */
export const ScrollerContext = createContext<RefObject<HTMLElement | null> | undefined>(undefined);

/** Off for what lies on another tab of a scrolling page: its rows then follow no scrolling. */
export const ShownContext = createContext(true);

export interface RefreshAreaHandle {
  toTop(): void;
  refresh(): Promise<void>;
  /** What a second tap on a tab does. */
  toTopOrRefresh(): void;
}

interface Props {
  readonly ref?: Ref<RefreshAreaHandle> | undefined;
  /** Loads anew what shows in it; without it, it only scrolls. */
  readonly onRefresh?: (() => Promise<unknown>) | undefined;
  /**
   * Where it begins under the notch, "[--ring-inset:env(safe-area-inset-top)]" keeps the ring below that. Where a bar
   * lies over its foot, its "--bar-height" keeps what has the keyboard's focus above it.
   */
  readonly className?: string | undefined;
  /** The whole page scrolls in it: who has to sign in there finds their place again. */
  readonly isPage?: boolean;
  readonly children: ReactNode;
}

/** How many pixels the ring comes down before letting go refreshes, and where it stops. */
const REFRESHES_AT = 56;
const LOWEST = 72;

/** A part of a page that scrolls, and loads anew when it is pulled down at its top. */
export function RefreshArea({ ref, onRefresh, className = "", isPage = false, children }: Props): ReactNode {
  const scroller = useRef<HTMLDivElement>(null);
  const ring = useRef<HTMLDivElement>(null);
  const [isRefreshing, setRefreshing] = useState(false);
  usePagePlace(scroller, isPage);

  const refresh = async () => {
    if (isRefreshing || !onRefresh) return;
    setRefreshing(true);
    try {
      await onRefresh();
    } finally {
      setRefreshing(false);
    }
  };

  const toTop = () => {
    const element = scroller.current!;
    element.scrollTop = 0;
    // Scrolling there would draw everything in between, and rows that turn out higher stop it on the way.
    if (!matchMedia("(prefers-reduced-motion)").matches) {
      element.animate({ translate: ["0 -64px", "0"], opacity: [0.3, 1] }, { duration: 250, easing: "ease-out" });
    }
  };

  useImperativeHandle(ref, () => ({
    toTop,
    refresh,
    toTopOrRefresh() {
      if (scroller.current!.scrollTop > 0) toTop();
      else void refresh();
    },
  }));

  const pull = useEffectEvent((down: number) => {
    if (isRefreshing || !ring.current) return;
    const { style } = ring.current;
    style.transition = "none";
    style.translate = `0 ${down}px`;
    style.rotate = `${down * 4}deg`;
  });
  const letGo = useEffectEvent((down: number) => {
    if (isRefreshing || !ring.current) return;
    ring.current.style.cssText = "";
    if (down >= REFRESHES_AT) void refresh();
  });
  const canRefresh = onRefresh !== undefined;
  useEffect(() => {
    if (!canRefresh) return undefined;
    const downFrom = (distance: number) => Math.min(distance / 2, LOWEST);
    return watchPull(scroller.current!, {
      move: (distance) => pull(downFrom(distance)),
      release: (distance) => letGo(downFrom(distance)),
    });
  }, [canRefresh]);

  return (
    <div className={`relative flex min-h-0 flex-col overflow-hidden ${className}`}>
      <div
        ref={scroller}
        className="min-h-0 grow overflow-y-auto overscroll-y-none scroll-pb-(--bar-height) [overflow-anchor:none]"
      >
        <div className="flex min-h-full flex-col">
          <ScrollerContext value={scroller}>{children}</ScrollerContext>
        </div>
      </div>
      {canRefresh && (
        <div
          ref={ring}
          role={isRefreshing ? "status" : undefined}
          aria-label={isRefreshing ? t("base.loading") : undefined}
          className={`pointer-events-none absolute -top-12 left-1/2 z-10 mt-(--ring-inset) -ml-5 size-10 rounded-full bg-white p-2 shadow-md transition-[translate] duration-200 ${isRefreshing ? "translate-y-16" : ""}`}
        >
          <div
            className={`size-full rounded-full border-3 border-primary border-t-transparent ${isRefreshing ? "animate-spin" : ""}`}
          />
        </div>
      )}
    </div>
  );
}
