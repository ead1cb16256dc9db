import { useEffect, useRef, useState, useSyncExternalStore, type ReactNode } from "react";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";
import {
  loadWebFrame,
  type FrameFailure,
  type WebFrame,
  type WebFrameListener,
} from "../../platform/webFrame/webFrame.ts";
import { MAppBar } from "../bars/MAppBar.tsx";
import { ErrorScreen } from "./ErrorScreen.tsx";
import { LoadingIndicator } from "./LoadingIndicator.tsx";

/** The place in which the page shows, for as long as this is drawn. */
function Frame({ url, listener }: { url: string; listener: WebFrameListener }): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const [frame, setFrame] = useState<WebFrame>();
  const route = useRoute();
  const isOnTop = useSyncExternalStore(navigator.watch, () => navigator.top === route);

  useEffect(() => {
    let isOver = false;
    const opening = loadWebFrame().then((open) =>
      isOver || !place.current ? undefined : open(place.current, url, listener),
    );
    void opening.then(setFrame);
    return () => {
      isOver = true;
      void opening.then((opened) => opened?.close());
    };
  }, [url, listener]);

  useEffect(() => frame?.setVisible(isOnTop), [frame, isOnTop]);
  return (
    <div className="relative mb-6 flex min-h-0 grow items-center justify-center">
      <LoadingIndicator />
      <div ref={place} className="absolute inset-0" />
    </div>
  );
}

interface Props {
  /** Nothing when it is no address of the web. */
  readonly url: string | undefined;
  readonly title: string;
  /** Stands in the place of the usual bar. */
  readonly bar?: ReactNode;
  /** What happens in the page, as the screen that opened first wants to know it. */
  readonly listener: Omit<WebFrameListener, "failed" | "left">;
}

/** A page of the web under the app's own bar, or what keeps it from showing. */
export function WebPageFrame({ url, title, bar = <MAppBar title={title} />, listener }: Props): ReactNode {
  const route = useRoute();
  const [failure, setFailure] = useState<FrameFailure>();
  const [whole] = useState(() => ({ ...listener, failed: setFailure, left: () => route.close() }));

  if (failure || !url) {
    const type = failure === "noInternet" ? "NO_INTERNET" : "NOT_FOUND";
    return <ErrorScreen type={type} onReload={() => setFailure(undefined)} backToHome />;
  }
  return (
    <>
      {bar}
      <Frame url={url} listener={whole} />
    </>
  );
}
