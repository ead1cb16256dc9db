import { useEffect, useState, type ComponentType, type ReactNode } from "react";
import { logError } from "../log.ts";
import { NetworkException } from "../server/failures.ts";
import { startAgain } from "../startAgain.ts";
import { withTexts } from "../texts.ts";
import { navigator, type OpenOptions } from "./navigator.ts";

interface Loaded<Props> {
  readonly default: ComponentType<Props>;
}

/** A page that needs nothing is opened without arguments. */
type Arguments<Props> = object extends Props ? [props?: Props] : [props: Props];

let Waiting: ComponentType = () => null;

/** What shows while a page's own code is on its way. */
export function showWhileWaiting(component: ComponentType): void {
  Waiting = component;
}

/** Codes of pages that are on their way. */
const underWay = new Set<Promise<unknown>>();

/** Waits for the code of the pages that have been opened. */
export async function whenCodeArrives(): Promise<void> {
  await Promise.allSettled(underWay);
}

/** A named page whose code is loaded when it is first opened. Calling it opens the page and gives its result. */
export function page<Props extends object>(
  name: string,
  load: () => Promise<Loaded<Props>>,
  options: Pick<OpenOptions, "isClear"> = {},
) {
  let Screen: ComponentType<Props> | undefined;
  let arriving: Promise<ComponentType<Props>> | undefined;
  let wasLost = false;

  /**
   * Older browsers never ask again for code that was lost once: only a new start brings it. Nothing else is lost by that
   * where no more than the main menu lies beneath, as with a page that a link has opened.
   */
  const lose = (reason: unknown): never => {
    if (wasLost && globalThis.navigator.onLine && navigator.snapshot().length <= 2) startAgain();
    wasLost = true;
    throw reason;
  };

  /**
   * Not before what goes on now is done: asking for forty files takes a slow phone as long as drawing the page that waits
   * for them, which shows first.
   */
  const askForCode = (): Promise<ComponentType<Props>> => {
    if (arriving) return arriving;
    const code = new Promise<void>((resolve) => setTimeout(resolve))
      .then(() => withTexts(load))
      .then((module) => (Screen = module.default), lose)
      .finally(() => {
        arriving = undefined;
        underWay.delete(code);
      });
    underWay.add(code);
    return (arriving = code);
  };

  function LazyPage(props: Props): ReactNode {
    const [loaded, setLoaded] = useState(() => Screen);
    const [failure, setFailure] = useState<NetworkException>();
    useEffect(() => {
      if (loaded) return;
      askForCode().then(
        (Arrived) => setLoaded(() => Arrived),
        (reason: unknown) => {
          logError(`The code of ${name} didn't arrive`, reason);
          setFailure(new NetworkException(name, false));
        },
      );
    }, [loaded]);

    if (failure) throw failure; // the route shows its error page, whose reload mounts this anew
    const Shown = loaded;
    return Shown ? <Shown {...props} /> : <Waiting />;
  }

  /** Asks for the code ahead. The page also tells when that fails. */
  const prepare = () => {
    if (!Screen) askForCode().catch(() => {});
  };
  const element = (...[props]: Arguments<Props>): ReactNode => <LazyPage {...(props as Props)} />;
  const open = <Result = void,>(...props: Arguments<Props>): Promise<Result | undefined> => {
    prepare(); // the page asks by itself, but a link opens it before the app is drawn
    return navigator.open<Result>(element(...props), { name, ...options }).result;
  };
  return Object.assign(open, {
    routeName: name,
    /** The same page as an element, for those who place it themselves. */
    element,
    prepare,
  });
}
