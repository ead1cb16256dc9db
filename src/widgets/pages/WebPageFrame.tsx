import { useEffect, useRef, useState, useSyncExternalStore, type ReactNode } from "react";
import { webAddress } from "../../core/formats/webAddress.ts";
import { navigator, useMayLeave, useRoute } from "../../core/navigation/navigator.ts";
import { openOutside } from "../../platform/openOutside.ts";
import {
  loadWebFrame,
  type FrameFailure,
  type WebFrame,
  type WebFrameListener,
} from "../../platform/webFrame/webFrame.ts";
import { MAppBar } from "../bars/MAppBar.tsx";
import { allowSite } from "./allowSite.ts";
import { ErrorScreen } from "./ErrorScreen.tsx";
import type { ErrorScreenType } from "./errorScreenType.ts";
import { LoadingIndicator } from "./LoadingIndicator.tsx";
import { showFetchedFile } from "./showFetchedFile.tsx";
import { SiteName } from "./SiteName.tsx";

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
  useMayLeave(async () => !(await frame?.back()));
  return (
    <div className="relative mb-[max(24px,var(--phone-buttons))] flex min-h-0 grow items-center justify-center">
      <LoadingIndicator />
      <div ref={place} className="absolute inset-0" />
    </div>
  );
}

interface Props {
  /** Nothing when it is no address of the web. */
  readonly url: string | undefined;
  /** The app's own words for what is at that address. They say nothing of where its links lead. */
  readonly title?: string | undefined;
  /** Draws another bar than the usual one. */
  readonly drawBar?: (title: ReactNode) => ReactNode;
  /** What happens in the page, as the screen that opened first wants to know it. */
  readonly listener: Pick<WebFrameListener, "started" | "leadsOut" | "posted">;
}

const ERRORS: Record<FrameFailure, ErrorScreenType> = {
  noInternet: "NO_INTERNET",
  notFound: "NOT_FOUND",
  broken: "SERVER_ERROR",
};

const drawUsualBar = (title: ReactNode) => <MAppBar title={title} />;

/** A page of the web under the app's own bar, or what keeps it from showing. The bar says whose page it is. */
export function WebPageFrame({ url, title, drawBar = drawUsualBar, listener }: Props): ReactNode {
  const route = useRoute();
  const [failure, setFailure] = useState<FrameFailure>();
  const [address, setAddress] = useState(url);
  const [whole] = useState((): WebFrameListener => {
    const { started, leadsOut, posted } = listener;
    /** A page that its user has left for another, or for good, may still run. */
    const isHere = () => navigator.topPage === route;
    const whileHere = <Told extends unknown[]>(hear: (...told: Told) => void) => {
      return (...told: Told) => isHere() && hear(...told);
    };
    return {
      ...(started && { started: whileHere(started) }),
      ...(posted && { posted: whileHere(posted) }),
      leadsOut: whileHere((wanted) => {
        leadsOut?.(wanted);
        void openOutside(wanted);
      }),
      shows: setAddress,
      failed: setFailure,
      allows: async (site, wish) => isHere() && allowSite(site, wish),
      fetches: async (file) => (isHere() ? showFetchedFile(file) : undefined),
      left: () => route.close(),
    };
  });

  if (failure || !url)
    return <ErrorScreen type={ERRORS[failure ?? "notFound"]} onReload={() => setFailure(undefined)} backToHome />;
  const site = webAddress(address)?.host;
  const isTitled = title !== undefined && site === webAddress(url)?.host;
  return (
    <>
      {drawBar(isTitled ? title : <SiteName host={site} />)}
      <Frame url={url} listener={whole} />
    </>
  );
}
