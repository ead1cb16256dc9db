import { DomUtil, latLngBounds, map as createMap, point, polyline, tileLayer } from "leaflet";
import "leaflet/dist/leaflet.css";
import type { Position } from "../../core/records/Position.ts";
import { settings } from "../../core/settings.ts";
import type { Area, Camera, MapController, Room } from "./MapController.ts";
import { markerAt } from "./markerAt.ts";
import { markerPanes } from "./markerPanes.ts";

/** So many milliseconds a map stands still before it counts as left there. */
const REST = 300;

/** So many milliseconds pass each time until a piece of the map that didn't come is asked for again, and then no more. */
const PAUSES = [5000, 15_000, 45_000, 135_000, 405_000];

export type DrawnMap = ReturnType<typeof drawMap>;

/** Draws a map into an element, until it is removed. */
export function drawMap(element: HTMLElement, controller: MapController) {
  const { lat, lng, zoom } = controller.camera;
  const map = createMap(element, {
    center: [lat, lng],
    zoom,
    minZoom: 5,
    maxZoom: 17,
    zoomSnap: 0,
    touchZoom: "center", // two fingers zoom and don't move it
    zoomControl: false,
    attributionControl: false,
    trackResize: false, // beneath another page it can miss that the window is as wide again as before
  });

  const { api_map_vnpost_url, mapAccessToken } = settings;
  const key = encodeURIComponent(mapAccessToken);
  const tiles = tileLayer(`${api_map_vnpost_url}/api/tm/{z}/{x}/{y}.png?apikey=${key}`);
  const refusals = new WeakMap<HTMLElement, number>();
  tiles.on("tileerror", ({ tile }) => {
    const refused = refusals.get(tile) ?? 0;
    refusals.set(tile, refused + 1);
    const pause = PAUSES[refused];
    if (pause === undefined) return;
    setTimeout(() => {
      const { isConnected, src } = tile;
      if (!isConnected) return;
      tile.src = ""; // else iPhones wouldn't ask once more for the same address
      tile.src = src;
    }, pause);
  });
  // Between whole zooms, thin lines would show where two pieces meet: each covers the edge of the one before instead.
  const covering = { width: "257px", height: "257px", mixBlendMode: "normal" };
  tiles.on("tileloadstart", ({ tile }) => Object.assign(tile.style, covering));
  tiles.addTo(map);

  // Only what the fingers, a wheel or keys begin counts as moved by hand, with the way that it then rolls on by itself.
  let isByHand = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const begin = () => (isByHand = true);
  map.on("dragstart dblclick", begin);
  for (const type of ["wheel", "keydown"] as const) element.addEventListener(type, begin, { passive: true });
  element.addEventListener("touchstart", ({ touches }) => touches.length > 1 && begin(), { passive: true });
  map.on("movestart", () => clearTimeout(timer));
  map.on("moveend", () => {
    const { lat: nowLat, lng: nowLng } = map.getCenter();
    controller.wasMoved({ lat: nowLat, lng: nowLng, zoom: map.getZoom() });
    clearTimeout(timer);
    if (!isByHand) return;
    timer = setTimeout(() => {
      isByHand = false;
      controller.onRest?.();
    }, REST);
  });

  const markers = markerPanes(map);

  // A mouse that has pulled the map by a marker doesn't tap it.
  let isPulled = false;
  element.addEventListener("pointerdown", () => (isPulled = false), { capture: true });
  map.on("dragstart", () => (isPulled = true));
  // Who taps a marker twice doesn't mean to zoom.
  let isOnMarker = false;
  const tap = (event: MouseEvent) => {
    const meant = isPulled ? undefined : markerAt(event);
    isOnMarker = meant !== undefined;
    if (!isPulled && (!meant || meant.contains(event.target as Node))) return;
    event.stopPropagation();
    const { clientX, clientY } = event;
    meant?.dispatchEvent(new MouseEvent("click", { bubbles: true, cancelable: true, clientX, clientY }));
  };
  element.addEventListener("click", tap, { capture: true });
  element.addEventListener("dblclick", (event) => isOnMarker && event.stopPropagation(), { capture: true });

  const sizes = new ResizeObserver(() => map.invalidateSize({ animate: false }));
  sizes.observe(element);
  let resizeTimer: ReturnType<typeof setTimeout> | undefined;
  map.on("resize", () => {
    clearTimeout(resizeTimer);
    resizeTimer = setTimeout(() => controller.onResize?.(), REST);
  });

  return {
    move({ lat: toLat, lng: toLng, zoom: toZoom }: Camera): void {
      clearTimeout(timer);
      isByHand = false;
      map.setView([toLat, toLng], toZoom);
    },

    /** From where a whole area is seen as near as it fits. */
    cameraFor({ west, south, east, north }: Area, { top, right, bottom, left }: Room): Camera {
      const corners = latLngBounds([south, west], [north, east]);
      const nearest = map.getBoundsZoom(corners, false, point(left + right, top + bottom));
      const middle = map
        .project(corners.getSouthWest(), nearest)
        .add(map.project(corners.getNorthEast(), nearest))
        .add([right - left, bottom - top])
        .divideBy(2);
      const { lat: toLat, lng: toLng } = map.unproject(middle, nearest);
      return { lat: toLat, lng: toLng, zoom: nearest };
    },

    /** Draws a way through places. Gives what takes it away again. */
    line(places: readonly Position[]): () => void {
      const draw = (weight: number, className: string) =>
        polyline([...places], { weight, className, interactive: false }).addTo(map);
      const drawn = [draw(6, "stroke-pin"), draw(4, "stroke-primary")];
      return () => drawn.forEach((each) => each.remove());
    },

    /** What would be in sight from there. Nothing is while the map is drawn out of sight, where it has no size yet. */
    boundsAt(camera: Camera): Area | undefined {
      const half = map.getSize().divideBy(2);
      if (!half.x || !half.y) return undefined;
      const middle = map.project(camera, camera.zoom);
      const box = latLngBounds(
        map.unproject(middle.subtract(half), camera.zoom),
        map.unproject(middle.add(half), camera.zoom),
      );
      return { west: box.getWest(), south: box.getSouth(), east: box.getEast(), north: box.getNorth() };
    },

    markers,

    remove(): void {
      // Ends a zoom that is under way. Leaflet 1 would go on with it and miss the map then (its issue 9575).
      const end = new TransitionEvent(DomUtil.TRANSITION_END, { propertyName: "transform" });
      map.getPane("mapPane")!.dispatchEvent(end);
      clearTimeout(timer);
      clearTimeout(resizeTimer);
      sizes.disconnect();
      markers.remove();
      map.remove();
    },
  };
}
