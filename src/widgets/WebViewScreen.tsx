import { useEffect, useRef, useState, useSyncExternalStore, type ReactNode } from "react";
import { navigator, useRoute } from "../core/navigator.ts";
import { webAddress } from "../core/webAddress.ts";
import { openOutside } from "../platform/openOutside.ts";
import { loadWebFrame, type FrameFailure, type WebFrame, type WebFrameListener } from "../platform/webFrame.ts";
import { LoadingIndicator } from "./LoadingIndicator.tsx";
import { MAppBar } from "./MAppBar.tsx";
import { ErrorScreen } from "./ErrorScreen.tsx";
import { followWrappedLink } from "./webPage.ts";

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

/** A page of the web under the app's own bar. Links to the app's screens leave it and open there. */
export default function WebViewScreen({ url, title }: { url: string; title: string }): ReactNode {
  const route = useRoute();
  const address = webAddress(url)?.href;
  const [failure, setFailure] = useState<FrameFailure>();
  const [listener] = useState<WebFrameListener>(() => ({
    started(started) {
      if (followWrappedLink(started)) route.close();
    },
    failed: setFailure,
    askedForApp(asked, opened) {
      if (!/^intent:/i.test(asked)) return;
      route.close();
      if (!opened && address) void openOutside(address);
    },
    left: () => route.close(),
  }));

  if (failure || !address) {
    const type = failure === "noInternet" ? "NO_INTERNET" : "NOT_FOUND";
    return <ErrorScreen type={type} onReload={() => setFailure(undefined)} backToHome />;
  }
  return (
    <>
      <MAppBar title={title} />
      <Frame url={address} listener={listener} />
    </>
  );
}
