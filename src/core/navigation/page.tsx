import { useEffect, useState, type ComponentType, type ReactNode } from "react";
import { NetworkException } from "../server/failures.ts";
import { logError } from "../log.ts";
import { navigator, type OpenOptions } from "./navigator.ts";
import { withTexts } from "../texts.ts";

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

/** A named page whose code is loaded when it is first opened. Calling it opens the page and gives its result. */
export function page<Props extends object>(
  name: string,
  load: () => Promise<Loaded<Props>>,
  options: Pick<OpenOptions, "isClear"> = {},
) {
  let Screen: ComponentType<Props> | undefined;

  function LazyPage(props: Props): ReactNode {
    const [loaded, setLoaded] = useState(() => Screen);
    const [failure, setFailure] = useState<NetworkException>();
    useEffect(() => {
      if (loaded) return undefined;
      const ask = () =>
        withTexts(load).then(
          (module) => {
            Screen = module.default;
            setLoaded(() => module.default);
          },
          (reason: unknown) => {
            logError(`The code of ${name} didn't arrive`, reason);
            setFailure(new NetworkException(name, false));
          },
        );
      // Asking for forty files takes a slow phone as long as drawing the page that waits for them, which shows first.
      const timer = setTimeout(() => void ask());
      return () => clearTimeout(timer);
    }, [loaded]);

    if (failure) throw failure; // the route shows its error page, whose reload mounts this anew
    const Shown = loaded;
    return Shown ? <Shown {...props} /> : <Waiting />;
  }

  const element = (...[props]: Arguments<Props>): ReactNode => <LazyPage {...(props as Props)} />;
  const open = <Result = void,>(...props: Arguments<Props>): Promise<Result | undefined> => {
    // Before the app is drawn, nothing would ask for the code. The page that needs it tells a failure.
    if (!Screen) setTimeout(() => void withTexts(load).catch(() => {}));
    return navigator.open<Result>(element(...props), { name, ...options }).result;
  };
  return Object.assign(open, {
    routeName: name,
    /** The same page as an element, for those who place it themselves. */
    element,
  });
}
