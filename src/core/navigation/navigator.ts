import {
  createContext,
  isValidElement,
  useContext,
  useEffectEvent,
  useLayoutEffect,
  useState,
  type ReactNode,
} from "react";
import { keepFocus } from "./keepFocus.ts";

/** An overlay blocks the screen while something runs; it also outlives a restart of the stack. */
export type RouteKind = "page" | "dialog" | "sheet" | "overlay";

export interface Route<Result = unknown> {
  readonly kind: RouteKind;
  readonly name: string | undefined;
  /** What the route was closed with, or nothing when the user just left it. */
  readonly result: Promise<Result | undefined>;
  /** Closes this route wherever it lies in the stack, and nothing else. */
  close(result?: Result): void;
  /** Asks before the back button or a tap outside closes it; false keeps it. */
  mayLeave(): Promise<boolean>;
  /**
   * Takes another question to ask before it is left, until the returned function is called. All have to agree, and the
   * highest number is asked first.
   */
  guard(mayLeave: MayLeave, number: number): () => void;
  readonly place: PagePlace;
}

/** How far down a page somebody has read, in pixels, so that they go on there when it is opened once more. */
interface PagePlace {
  /** Where it is to begin. */
  readonly begin: number;
  /** Where they are now. */
  read(): number;
  /** Takes what knows that, until the returned function is called. */
  tell(read: () => number): () => void;
}

type MayLeave = () => boolean | Promise<boolean>;

export interface OpenOptions {
  readonly kind?: RouteKind;
  readonly name?: string | undefined;
  readonly mayLeave?: MayLeave;
  /** A page that draws its own ground, which can give way to what lies beneath. */
  readonly isClear?: boolean | undefined;
  /** So many pixels down its user has read it before. */
  readonly begin?: number;
  /**
   * It tells of what the app's work in hand doesn't know yet. What opens meanwhile lies beneath it, and it stays when that
   * work goes back to an earlier page.
   */
  readonly staysOnTop?: boolean;
}

export interface Layer {
  readonly id: number;
  readonly element: ReactNode;
  readonly route: Route;
  readonly isClear: boolean;
  readonly staysOnTop: boolean;
  /** Closed already, and on its way out of sight. */
  readonly leaving: boolean;
}

export const LEAVING_TIME = 200;

function movesAreWelcome(): boolean {
  return globalThis.matchMedia?.("(prefers-reduced-motion: no-preference)").matches ?? false;
}

function placeFrom(begin = 0): PagePlace {
  let read = () => 0;
  return {
    begin,
    read: () => read(),
    tell(now) {
      read = now;
      return () => (read = () => 0);
    },
  };
}

type Given = Readonly<Record<string, unknown>>;

const propsOf = ({ element }: Layer): Given => (isValidElement<Given>(element) ? element.props : {});

/** One stack of pages, dialogs and sheets. Whoever opens something closes exactly that, by its route. */
class Navigator {
  private layers: readonly Layer[] = [];
  private nextId = 1;
  /** Brings the focus back in a moment, since something has just closed. */
  private returning: (() => void) | undefined;
  private readonly listeners = new Set<() => void>();

  readonly watch = (notify: () => void): (() => void) => {
    this.listeners.add(notify);
    return () => {
      this.listeners.delete(notify);
    };
  };

  readonly snapshot = (): readonly Layer[] => this.layers;

  private get routes(): readonly Route[] {
    return this.layers.filter((layer) => !layer.leaving).map((layer) => layer.route);
  }

  get top(): Route | undefined {
    return this.routes.at(-1);
  }

  /** The page that the user is on, whatever dialogs lie over it. */
  get topPage(): Route | undefined {
    return this.routes.findLast((route) => route.kind === "page");
  }

  /** Whether a page lies beneath the one that the user is on. */
  get canGoBack(): boolean {
    return this.routes.filter((route) => route.kind === "page").length > 1;
  }

  /**
   * What opens the page that the user is on once more, at the place that they have read to: nothing for the first one, or
   * one that was handed more than ids.
   */
  get wayBackToPage(): (() => void) | undefined {
    return this.wayBack(({ route }) => route === this.topPage);
  }

  /** The same for the nearest page of a name that was handed these ids. */
  wayBackTo(name: string, ids: Readonly<Record<string, string>>): (() => void) | undefined {
    return this.wayBack(({ route }, given) => {
      return route.name === name && Object.entries(ids).every(([key, id]) => given[key] === id);
    });
  }

  private wayBack(isIt: (layer: Layer, given: Given) => boolean): (() => void) | undefined {
    const page = this.layers.findLast((layer) => isIt(layer, propsOf(layer)));
    if (!page || page === this.layers[0] || !isValidElement(page.element)) return undefined;
    if (Object.values(propsOf(page)).some((given) => ["object", "function"].includes(typeof given))) return undefined;
    const { element, isClear, route } = page;
    const begin = route.place.read();
    return () => void this.open(element, { name: route.name, isClear, begin });
  }

  open<Result = void>(element: ReactNode, options: OpenOptions = {}): Route<Result> {
    const layer = this.createLayer(element, options);
    const above = this.layers.filter(({ staysOnTop, leaving }) => staysOnTop && !leaving);
    this.show([...this.layers.filter((each) => !above.includes(each)), layer, ...above]);
    return layer.route as Route<Result>;
  }

  /** Opens a page in the place of the one that the user is on, with the dialogs and sheets that lie over it. */
  replace<Result = void>(element: ReactNode, options: OpenOptions = {}): Route<Result> {
    const at = this.routes.findLastIndex(({ kind }) => kind === "page");
    const replaced = at < 0 ? [] : this.routes.slice(at);
    const route = this.open<Result>(element, options);
    this.closeAll(replaced);
    return route;
  }

  /** Closes everything and starts again with one page. */
  restart(element: ReactNode, options: OpenOptions = {}): Route {
    const overlays = this.layers.filter((layer) => layer.route.kind === "overlay" && !layer.leaving);
    const closed = this.layers.filter((layer) => !overlays.includes(layer));
    const first = this.createLayer(element, options);
    this.show([first, ...overlays]);
    for (const layer of closed) layer.route.close();
    return first.route;
  }

  /** Leaves the top route as the user does, by the back button or a tap outside. False when nothing lies beneath. */
  async back(): Promise<boolean> {
    const { top } = this;
    if (!top || !(await top.mayLeave()) || !this.routes.includes(top)) return true;
    if (this.routes.length === 1) return false;
    top.close();
    return true;
  }

  /** Closes everything above the nearest page of one of the names. False, and nothing closed, when there is none. */
  backTo(...names: readonly string[]): boolean {
    const at = this.routes.findLastIndex((route) => route.name !== undefined && names.includes(route.name));
    if (at < 0) return false;
    this.closeAll(this.routes.slice(at + 1));
    return true;
  }

  /** Closes all but what would have opened over any other page as well. */
  private closeAll(routes: readonly Route[]): void {
    for (const { route, staysOnTop } of this.layers)
      if (routes.includes(route) && route.kind !== "overlay" && !staysOnTop) route.close();
  }

  private createLayer(element: ReactNode, options: OpenOptions): Layer {
    const id = this.nextId++;
    let resolve: (value: unknown) => void = () => {};
    const result = new Promise<unknown>((settle) => (resolve = settle));
    const returnFocus = this.returning ?? keepFocus();
    const { mayLeave = () => true } = options;
    const guards = new Map<number, MayLeave>();
    /** What its user is being asked before they leave. */
    let question: number | undefined;
    const route: Route = {
      kind: options.kind ?? "page",
      name: options.name,
      result,
      mayLeave: async () => {
        const inOrder = [...guards].toSorted(([one], [other]) => other - one);
        for (const [, agrees] of inOrder) {
          const next = this.nextId;
          const answer = agrees();
          if (this.nextId > next) question = next;
          if (!(await answer)) return false;
        }
        return mayLeave();
      },
      guard: (agrees, number) => {
        guards.set(number, agrees);
        return () => guards.delete(number);
      },
      place: placeFrom(options.begin),
      close: (value) => {
        resolve(value);
        if (!this.closeLayer(id)) return;
        this.layers.find((each) => each.id === question)?.route.close();
        this.returning = returnFocus;
        queueMicrotask(() => {
          this.returning = undefined;
          returnFocus?.();
        });
      },
    };
    const { isClear = false, staysOnTop = false } = options;
    return { id, element, route, isClear, staysOnTop, leaving: false };
  }

  /** Takes a layer out; the top one moves out of sight first. False when it was closed before. */
  private closeLayer(id: number): boolean {
    const layer = this.layers.find((each) => each.id === id);
    if (!layer || layer.leaving) return false;
    const drop = () => this.show(this.layers.filter((each) => each.id !== id));
    if (layer.route === this.top && layer.route.kind !== "overlay" && movesAreWelcome()) {
      this.show(this.layers.map((each) => (each.id === id ? { ...each, leaving: true } : each)));
      setTimeout(drop, LEAVING_TIME);
    } else {
      drop();
    }
    return true;
  }

  private show(layers: readonly Layer[]): void {
    this.layers = layers;
    for (const notify of this.listeners) notify();
  }
}

export const navigator = new Navigator();

export const RouteContext = createContext<Route | undefined>(undefined);

/** The route that a component is drawn in. */
export function useRoute<Result = void>(): Route<Result> {
  const route = useContext(RouteContext);
  if (!route) throw new Error("Outside of a route");
  return route as Route<Result>;
}

let nextGuard = 1;

/**
 * Asks before the user leaves the route, whichever way. What was drawn last is asked first: a panel or a search closes
 * before the form beneath it asks, however often either is drawn anew.
 */
export function useMayLeave(mayLeave: MayLeave): void {
  const route = useRoute();
  const [number] = useState(() => nextGuard++);
  const agrees = useEffectEvent(mayLeave);
  // Before one sees it: a quick way back would else be faster.
  useLayoutEffect(() => route.guard(() => agrees(), number), [route, number]);
}
