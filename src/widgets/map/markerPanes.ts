import { DomUtil, type Map as LeafletMap, type Point } from "leaflet";
import type { Position } from "../../core/records/Position.ts";

/** Leaflet zooms by itself in so many milliseconds, quick at first. */
const ZOOM_TIME = 250;

/** How far it has come after a share of that time: cubic-bezier(0, 0, 0.25, 1). */
function eased(time: number): number {
  let [low, high] = [0, 1];
  for (let round = 0; round < 12; round++) {
    const middle = (low + high) / 2;
    if (0.75 * middle ** 2 * (1 - middle) + middle ** 3 < time) low = middle;
    else high = middle;
  }
  return 3 * low ** 2 * (1 - low) + low ** 3;
}

/** Where the map of the whole world, as large as a zoom makes it, lies beneath the screen. */
interface View {
  readonly zoom: number;
  readonly origin: Point;
}

/** A picture on the map, as wide as it is high. */
export interface Stamp {
  readonly url: string;
  readonly size: number;
}

interface Marked {
  /** Where it stands at zoom 0, which every further zoom makes twice as large. */
  readonly spot: Point;
  readonly stamp: Stamp | undefined;
}

/**
 * Where markers stand on a map: a few of any kind, above hundreds that are nothing but pictures. The page itself is too
 * slow to let hundreds follow two fingers, so their pictures are painted on one canvas, and what can be tapped of them
 * follows when the map rests.
 */
export function markerPanes(map: LeafletMap) {
  const createPane = (name: string, order: number) => {
    const pane = map.createPane(name);
    pane.style.zIndex = String(600 + order);
    return pane;
  };
  const many = createPane("many", 0);
  const few = createPane("few", 1);
  const canvas = document.createElement("canvas");
  canvas.style.cssText = "position: absolute; pointer-events: none";

  const marked = new Map<HTMLElement, Marked>();
  const density = Math.min(devicePixelRatio, 2);
  /** Each picture is drawn once for its size: an SVG would be worked out anew for every marker in every frame. */
  const drawn = new Map<string, HTMLCanvasElement>();
  /** Pictures on their way, one after another: a slow phone takes its time for each. */
  const awaited: Stamp[] = [];
  let pictureCount = 0;
  let isBlank = true;
  let frame = 0;

  const offset = () => DomUtil.getPosition(map.getPane("mapPane")!);
  const now = (): View => ({ zoom: map.getZoom(), origin: map.getPixelOrigin() });
  const at = ({ x, y }: Point, { zoom, origin }: View): [x: number, y: number] => {
    const scale = 2 ** zoom;
    return [x * scale - origin.x, y * scale - origin.y];
  };

  const keyOf = ({ url, size }: Stamp) => `${size} ${url}`;
  const drawNext = () => {
    const [stamp] = awaited;
    if (!stamp) return paintSoon();
    const { url, size } = stamp;
    const image = new Image(size, size);
    const goOn = () => {
      awaited.shift();
      drawNext();
    };
    image.addEventListener("load", () => {
      const picture = drawn.get(keyOf(stamp))!;
      picture.getContext("2d")!.drawImage(image, 0, 0, picture.width, picture.height);
      goOn();
    });
    image.addEventListener("error", goOn);
    image.src = url;
  };
  const prepare = (stamp: Stamp) => {
    if (drawn.has(keyOf(stamp))) return;
    const picture = document.createElement("canvas");
    picture.width = picture.height = stamp.size * density;
    drawn.set(keyOf(stamp), picture);
    if (awaited.push(stamp) === 1) drawNext();
  };

  /** Paints the pictures on their way from one view to another. */
  const paint = (from: View, to: View, way: number) => {
    // The canvas takes megabytes with its first stroke.
    if (isBlank && (!pictureCount || awaited.length > 0)) return;
    isBlank = !pictureCount;
    const { x: width, y: height } = map.getSize();
    const { x: left, y: top } = offset();
    const [fullWidth, fullHeight] = [width, height].map((length) => Math.round(length * density));
    const isResized = canvas.width !== fullWidth || canvas.height !== fullHeight;
    if (isResized) {
      Object.assign(canvas, { width: fullWidth, height: fullHeight });
      canvas.style.width = `${width}px`;
      canvas.style.height = `${height}px`;
    }
    const drawing = canvas.getContext("2d")!;
    drawing.clearRect(0, 0, canvas.width, canvas.height);
    if (!canvas.isConnected) {
      // Taking its memory was work enough for one frame of a slow phone.
      if (isResized) return paintSoon();
      many.prepend(canvas);
    }
    canvas.style.transform = `translate(${-left}px, ${-top}px)`;
    for (const { spot, stamp } of marked.values()) {
      if (!stamp) continue;
      const [startX, startY] = at(spot, from);
      const [endX, endY] = from === to ? [startX, startY] : at(spot, to);
      const half = stamp.size / 2;
      const x = (startX + (endX - startX) * way + left - half) * density;
      const y = (startY + (endY - startY) * way + top - half) * density;
      if (x > -100 && y > -100 && x < canvas.width && y < canvas.height) {
        drawing.drawImage(drawn.get(keyOf(stamp))!, Math.round(x), Math.round(y));
      }
    }
  };
  const paintNow = () => {
    const view = now();
    paint(view, view, 1);
  };
  const paintSoon = () => {
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(paintNow);
  };

  const put = (content: HTMLElement, { spot, stamp }: Marked, view: View) => {
    const [x, y] = at(spot, view);
    if (stamp) Object.assign(content.style, { left: `${x}px`, top: `${y}px` });
    else content.style.transform = `translate(${x}px, ${y}px)`;
  };
  const putFew = (view: View) => {
    for (const [content, mark] of marked) if (!mark.stamp) put(content, mark, view);
  };

  map.on("zoom", () => putFew(now()));
  map.on("zoomanim", ({ center, zoom }) => {
    const from = now();
    const to = { zoom, origin: map.project(center, zoom).subtract(map.getSize().divideBy(2)).add(offset()).round() };
    putFew(to); // they glide there by themselves
    const start = performance.now();
    const go = () => {
      const time = Math.min(1, (performance.now() - start) / ZOOM_TIME);
      paint(from, to, eased(time));
      if (time < 1) frame = requestAnimationFrame(go);
    };
    cancelAnimationFrame(frame);
    go();
  });
  map.on("viewreset zoomend", () => {
    const view = now();
    for (const [content, mark] of marked) put(content, mark, view);
  });
  map.on("move", paintNow); // also while it zooms
  map.on("moveend resize", paintSoon);

  return {
    many,
    few,

    /** Lets what lies in a pane stand with its middle at a place. Gives what takes it away again. */
    mark(content: HTMLElement, position: Position, stamp?: Stamp): () => void {
      const mark = { spot: map.project(position, 0), stamp };
      marked.set(content, mark);
      put(content, mark, now());
      if (stamp) prepare(stamp);
      const count = (change: number) => {
        if (!stamp) return;
        pictureCount += change;
        paintSoon();
      };
      count(1);
      return () => {
        marked.delete(content);
        count(-1);
      };
    },

    remove(): void {
      cancelAnimationFrame(frame);
      isBlank = true; // a picture that still arrives finds nothing to paint
    },
  };
}
