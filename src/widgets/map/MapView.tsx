import { createContext, useContext, useEffect, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { createPortal } from "react-dom";
import { logError } from "../../core/log.ts";
import type { Position } from "../../core/records/Position.ts";
import { t } from "../../core/texts.ts";
import { LoadingIndicator } from "../pages/LoadingIndicator.tsx";
import type { DrawnMap } from "./drawMap.ts";
import type { MapController } from "./MapController.ts";

const MapContext = createContext<DrawnMap | undefined>(undefined);

interface Props {
  readonly controller: MapController;
  /** What the map is there for, to those who don't see it. */
  readonly label: string;
  /** `MapMarker`s and `MapLine`s. */
  readonly children?: ReactNode;
}

/** On a slow phone reading the code takes a while, and so does drawing the first map: in between, fingers get their turn. */
async function loadMap() {
  const code = await import("./drawMap.ts");
  await new Promise((resolve) => setTimeout(resolve));
  return code;
}

/** A map that fills its place. Its code comes with the first one that shows. */
export function MapView({ controller, label, children }: Props): ReactNode {
  const element = useRef<HTMLElement>(null);
  const [map, setMap] = useState<DrawnMap>();
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => {
    if (hasFailed) return undefined;
    let drawn: DrawnMap | undefined;
    let isLeft = false;
    loadMap().then(
      ({ drawMap }) => {
        if (isLeft) return;
        drawn = drawMap(element.current!, controller);
        controller.attach(drawn);
        setMap(drawn);
      },
      (failure: unknown) => {
        logError("The map's code didn't arrive", failure);
        if (!isLeft) setFailed(true);
      },
    );
    return () => {
      isLeft = true;
      controller.attach(undefined);
      drawn?.remove();
      setMap(undefined);
    };
  }, [controller, hasFailed]);

  return (
    <div className="relative isolate flex size-full bg-fill">
      <section ref={element} aria-label={label} className="absolute! inset-0 bg-fill! font-sans!" />
      {map ? (
        <MapContext value={map}>{children}</MapContext>
      ) : hasFailed ? (
        <p className="text-body relative m-auto flex items-center gap-4">
          {t("base.fail_to_load")}
          <button type="button" className="text-title-small min-h-10" onClick={() => setFailed(false)}>
            {t("base.retry")}
          </button>
        </p>
      ) : (
        <LoadingIndicator />
      )}
    </div>
  );
}

/** A way through places, beneath all markers. The places have to stay the same object while they are the same. */
export function MapLine({ places }: { readonly places: readonly Position[] }): ReactNode {
  const map = useContext(MapContext)!;
  useEffect(() => map.line(places), [map, places]);
  return null;
}

/** More than any rank. */
const ABOVE_RANKS = 1e9;

interface MarkerProps {
  readonly position: Position;
  /** Where markers lie over each other, the higher rank is on top, and those without one are above them all. */
  readonly rank?: number;
  /** Stands with its middle on the place. */
  readonly children: ReactNode;
}

export function MapMarker({ position: { lat, lng }, rank = ABOVE_RANKS, children }: MarkerProps): ReactNode {
  const { markers } = useContext(MapContext)!;
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => markers.mark(place.current!, { lat, lng }), [markers, lat, lng]);
  return createPortal(
    <div
      ref={place}
      className="leaflet-zoom-animated absolute flex w-max -translate-1/2"
      style={{ zIndex: rank - ABOVE_RANKS }}
    >
      {children}
    </div>,
    markers.few,
  );
}

interface PictureProps {
  readonly position: Position;
  readonly url: string;
  readonly size: number;
  readonly label: string;
  readonly onTap: () => void;
}

/** A marker that is nothing but a picture to tap. There may be hundreds of them. */
export function MapPicture({ position: { lat, lng }, url, size, label, onTap }: PictureProps): ReactNode {
  const { markers } = useContext(MapContext)!;
  const place = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => markers.mark(place.current!, { lat, lng }, { url, size }), [markers, lat, lng, url, size]);
  return createPortal(
    <button
      ref={place}
      type="button"
      aria-label={label}
      onClick={onTap}
      className="absolute rounded-full after:absolute after:-inset-1"
      style={{ width: size, height: size, margin: -size / 2 }}
    />,
    markers.many,
  );
}

/** Lets the hundreds of markers glow, all by one animation. */
export function MapGlow(): ReactNode {
  const { markers } = useContext(MapContext)!;
  useEffect(() => {
    const glow = "motion-safe:animate-pulse";
    markers.many.classList.add(glow);
    return () => markers.many.classList.remove(glow);
  }, [markers]);
  return null;
}
