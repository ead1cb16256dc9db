import {
  Component,
  createContext,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
  type RefObject,
} from "react";
import { logError } from "../log.ts";
import { followBrowserBack } from "./browserBack.ts";
import { followName } from "./followName.ts";
import { ignoreStrayTaps } from "./ignoreStrayTaps.ts";
import { beginningOf, holdFocus, isWait } from "./keepFocus.ts";
import { LEAVING_TIME, navigator, RouteContext, type Layer, type RouteKind } from "./navigator.ts";
import { forgetCaretOutside, takeFocus } from "./takeFocus.ts";

type DrawFailure = (failure: unknown, reload: () => void) => ReactNode;

const DrawFailureContext = createContext<DrawFailure>(() => null);

/** An error in one screen shows in that screen alone. */
export class Boundary extends Component<{ children: ReactNode }, { failed?: { with: unknown } }> {
  static override contextType = DrawFailureContext;
  declare context: DrawFailure;
  override state: { failed?: { with: unknown } } = {};

  static getDerivedStateFromError(failure: unknown): { failed: { with: unknown } } {
    return { failed: { with: failure } };
  }

  override componentDidCatch(failure: unknown): void {
    logError("A screen failed", failure);
  }

  override render(): ReactNode {
    const { failed } = this.state;
    return failed ? this.context(failed.with, () => this.setState({ failed: undefined })) : this.props.children;
  }
}

/**
 * Keeps a part that shows again from staying blank, given its ref: Chromium 156 sometimes overlooks one that was hidden only
 * a moment before, for good. Any change of style around it has it looked at.
 */
export function useShownAgain(isShown: boolean): RefObject<HTMLDivElement | null> {
  const part = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (!isShown) return;
    const { style } = part.current!.parentElement!;
    style.scrollBehavior = style.scrollBehavior ? "" : "auto";
  }, [isShown]);
  return part;
}

/** So many milliseconds a page may take before who listens is told that it is on its way. */
const LONG_WAIT = 500;

const PLACES: Record<RouteKind, string> = {
  page: "flex flex-col bg-white",
  dialog: "flex items-center justify-center bg-black/50",
  sheet: "flex flex-col justify-end bg-black/50",
  overlay: "flex items-center justify-center bg-black/50",
};

function LayerView({
  layer,
  isTop,
  isHidden,
  isFirst,
  wasThere,
}: {
  layer: Layer;
  isTop: boolean;
  isHidden: boolean;
  isFirst: boolean;
  wasThere: boolean;
}): ReactNode {
  const { route, isClear, leaving } = layer;
  const Place = route.kind === "page" ? "main" : "div";
  const place = useShownAgain(!isHidden);
  // A long page is styled anew for being inert. The tap that has opened what covers it needn't wait for that.
  const isCovered = useDeferredValue(!isTop) && !isTop;
  useEffect(() => {
    if (!isTop || route.kind !== "page") return undefined; // the others do it themselves
    const page = place.current!;
    page.setAttribute("tabindex", "-1");
    let timer: ReturnType<typeof setTimeout> | undefined;
    // What one comes back to may go at once, as what was just deleted: the keyboard then goes on from its place.
    let hasBeenIn = false;
    const enter = ({ target }: FocusEvent) => (hasBeenIn ||= !isWait(target as Element));
    page.addEventListener("focusin", enter);
    const waiting = setTimeout(() => {
      if (!page.contains(document.activeElement)) takeFocus(beginningOf(page));
    }, LONG_WAIT);
    const stop = followName(page, (name) => {
      document.title = name;
      page.setAttribute("aria-label", name);
      clearTimeout(waiting);
      // Screen readers then say the name. It lays the page out, which the tap that opened it needn't wait for.
      timer ??= setTimeout(() => {
        if (!hasBeenIn && isWait(document.activeElement)) page.focus({ preventScroll: true });
        else if (!hasBeenIn) takeFocus(page);
        forgetCaretOutside(page);
      });
    });
    return () => {
      page.removeEventListener("focusin", enter);
      stop();
      clearTimeout(waiting);
      clearTimeout(timer);
    };
  }, [isTop, route, place]);
  return (
    // Leaving by a tap outside is the pointer's way only: the keyboard has Escape.
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions
    <Place
      ref={place}
      data-route={route.name ?? route.kind}
      data-kind={isFirst ? undefined : route.kind}
      data-clear={isClear || undefined}
      data-still={wasThere || undefined}
      data-leaving={leaving || undefined}
      inert={leaving || isCovered}
      className={`absolute isolate inset-0 overflow-hidden outline-none ${PLACES[route.kind]}`}
      style={{ contentVisibility: isHidden ? "hidden" : undefined }}
      // A page that took the focus would keep the keys from scrolling what was clicked.
      onMouseDownCapture={({ currentTarget }) => currentTarget.removeAttribute("tabindex")}
      onClick={(event) => {
        if (event.target === event.currentTarget && ["dialog", "sheet"].includes(route.kind)) void navigator.back();
      }}
    >
      <RouteContext value={route}>
        <Boundary>{layer.element}</Boundary>
      </RouteContext>
    </Place>
  );
}

/**
 * Does what the back button does, for a keyboard. The first page can't be left: it leads to its beginning there, and so
 * out of a list that never ends.
 */
async function leave(): Promise<void> {
  if (await navigator.back()) return;
  const page = document.querySelector<HTMLElement>("[data-route]")!;
  page.tabIndex = -1;
  page.focus({ preventScroll: true });
}

function leaveByEscape(): () => void {
  const escape = ({ key, isComposing }: KeyboardEvent) => {
    if (key === "Escape" && !isComposing) void leave();
  };
  addEventListener("keydown", escape);
  return () => removeEventListener("keydown", escape);
}

/** Draws the stack. What a page covers stays mounted, with its place and typed text, but costs nothing. */
export function NavigatorView({ drawFailure }: { drawFailure: DrawFailure }): ReactNode {
  const layers = useSyncExternalStore(navigator.watch, navigator.snapshot);
  const open = layers.filter((layer) => !layer.leaving);
  const top = open.at(-1);
  useEffect(followBrowserBack, []);
  useEffect(ignoreStrayTaps, []);
  useEffect(leaveByEscape, []);
  useEffect(holdFocus, []);

  // A new page moves in over the old one, which has to show until then; what that one covers needn't.
  const covers = open.filter(({ route, isClear }) => route.kind === "page" && !isClear).map(({ id }) => id);
  const cover = covers.at(-1);
  const [settled = 0, setSettled] = useState(cover);
  // The page that a link opens with the app has nothing to move in over.
  const [atStart] = useState(cover);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(cover), LEAVING_TIME + 50);
    return () => clearTimeout(timer);
  }, [cover]);
  // Newer pages have higher numbers.
  const covering = covers.findLast((id) => id <= settled);
  const coverAt = layers.findIndex(({ id }) => id === covering);

  return (
    <DrawFailureContext value={drawFailure}>
      {layers.map((layer, index) => (
        <LayerView
          key={layer.id}
          layer={layer}
          isTop={layer === top}
          isHidden={index < coverAt}
          isFirst={index === 0}
          wasThere={layer.id === atStart}
        />
      ))}
    </DrawFailureContext>
  );
}
