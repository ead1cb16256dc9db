/*
 * Holds the natural shapes of the map: country outlines, rivers, lakes and mountains, all as
 * points with a bounding box. Outlines are read from the world-atlas package at the first call and
 * then kept, while the others are computed from short lists of coordinates when the module loads.
 * The box lets a point test turn down far places without walking the whole outline.
 */
import { readFileSync } from "node:fs";
import { feature } from "topojson-client";
import { bend, pointAt, type Point } from "./earth.ts";

/** A line, or the outline of an area, with the box around it. */
export interface Shape {
  readonly points: readonly Point[];
  readonly west: number;
  readonly north: number;
  readonly east: number;
  readonly south: number;
}

/**
 * Needs at least one point, since reduce without a first value throws on an empty list.
 */
export function shape(points: readonly Point[]): Shape {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
  // Folded pair by pair, because spreading a very long outline into Math.min can exceed the number
  // of arguments a call may have.
  const least = (values: readonly number[]) => values.reduce((one, other) => Math.min(one, other));
  const most = (values: readonly number[]) => values.reduce((one, other) => Math.max(one, other));
  return { points, west: least(xs), north: least(ys), east: most(xs), south: most(ys) };
}

export function isWithin([x, y]: Point, { points, west, east, north, south }: Shape): boolean {
  if (x < west || x > east || y < north || y > south) return false;
  // Counts the edges that a line from the point towards the east crosses; an odd count means
  // inside. In a square from 0 to 1, the point (0.5, 0.5) meets only the edge at x = 1. The first
  // edge joins the last point to the first, so an outline need not repeat its start.
  let isInside = false;
  for (let at = 0, before = points.length - 1; at < points.length; before = at++) {
    const [[ax, ay], [bx, by]] = [points[at]!, points[before]!];
    // An edge counts only when its ends lie on different sides of y. That also leaves out level
    // edges, for which the division would be by zero.
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) isInside = !isInside;
  }
  return isInside;
}

type World = Parameters<typeof feature>[0];
type Countries = Extract<Parameters<typeof feature>[1], { type: "GeometryCollection" }>;

const VIETNAM = "704";
/** China, Laos, Cambodia, Thailand, Myanmar, Malaysia, Indonesia, Brunei, the Philippines, Taiwan, Bangladesh, India. */
const OTHERS = new Set(["156", "418", "116", "764", "104", "458", "360", "096", "608", "158", "050", "356"]);

/** The outlines of Vietnam, and of the countries that come into sight around it. */
function readCountries(): { vietnam: Shape[]; others: Shape[] } {
  // Resolved as a package, so it is found wherever the dependency is installed.
  const file = new URL(import.meta.resolve("world-atlas/countries-10m.json"));
  const world = JSON.parse(readFileSync(file, "utf8")) as World & { objects: { countries: Countries } };
  const vietnam: Shape[] = [];
  const others: Shape[] = [];
  const { countries } = world.objects;
  // Filtered before the conversion, so that only these countries are turned into coordinates. Ids
  // are compared as text, because some begin with a zero, such as "050".
  const inSight = countries.geometries.filter(({ id }) => id === VIETNAM || OTHERS.has(String(id)));
  for (const { id, geometry } of feature(world, { ...countries, geometries: inSight }).features) {
    const areas =
      geometry.type === "MultiPolygon"
        ? geometry.coordinates
        : geometry.type === "Polygon"
          ? [geometry.coordinates]
          : [];
    // Only the outer ring of each polygon is taken, so holes are lost. GeoJSON puts the longitude
    // first and pointAt the latitude, hence the swap.
    const outlines = areas.map(([outline]) => shape(outline!.map(([lng, lat]) => pointAt(lat!, lng!))));
    (id === VIETNAM ? vietnam : others).push(...outlines);
  }
  return { vietnam, others };
}

let countries: ReturnType<typeof readCountries> | undefined;
export const outlines = (): ReturnType<typeof readCountries> => (countries ??= readCountries());

/** By the places it passes, each with its latitude first. */
function line(name: string, places: string): Shape {
  // Places must be parted by exactly one space; a second one would make an empty place and
  // coordinates that are not numbers.
  const points = places.split(" ").map((place) => {
    const [lat, lng] = place.split(",").map(Number);
    return pointAt(lat!, lng!);
  });
  // The name decides the bends, so renaming a river or a ridge moves its course. The listed places
  // themselves stay where they are, which keeps Sông Tiền joined to Mê Kông at 11.2,105.15.
  return shape(bend(points, name));
}

interface River extends Shape {
  /** In kilometres. */
  readonly width: number;
}

const river = (name: string, width: number, places: string): River => ({
  ...line(name, places),
  width,
});

/** From their springs, or from where they come into sight, to the sea. */
export const RIVERS: readonly River[] = [
  river(
    "Sông Hồng",
    0.7,
    "22.9,103.3 22.5,103.97 22.1,104.35 21.7,104.86 21.32,105.37 21.14,105.51 21.1,105.78 21.05,105.868 21.0,105.89 20.8,105.93 20.64,106.06 20.43,106.22 20.25,106.59",
  ),
  river(
    "Sông Đà",
    0.4,
    "22.6,102.4 22.05,103.15 21.75,103.4 21.4,104.05 21.1,104.5 20.9,105.0 20.83,105.34 21.3,105.35",
  ),
  river("Sông Lô", 0.3, "22.95,104.85 22.82,104.97 22.35,104.9 21.83,105.2 21.3,105.43"),
  river("Sông Thái Bình", 0.35, "22.2,105.85 21.6,105.83 21.25,106.16 21.1,106.3 20.93,106.36 20.64,106.65"),
  river("Sông Mã", 0.3, "21.0,103.4 20.4,104.6 20.3,105.2 19.86,105.79 19.77,105.95"),
  river("Sông Cả", 0.35, "19.4,103.9 19.1,104.7 18.9,105.3 18.64,105.68 18.77,105.78"),
  river("Sông Gianh", 0.3, "17.95,105.7 17.75,106.2 17.7,106.5"),
  river("Sông Hương", 0.25, "16.2,107.6 16.38,107.56 16.467,107.59 16.56,107.64"),
  river("Sông Thu Bồn", 0.3, "15.1,108.05 15.7,107.95 15.88,108.25 15.88,108.41"),
  river("Sông Ba", 0.3, "14.4,108.4 13.8,108.5 13.38,108.5 13.03,109.0 13.09,109.33"),
  river("Sê San", 0.25, "14.9,107.95 14.36,107.98 14.15,107.7 13.8,107.2 13.53,106.1"),
  river("Srêpôk", 0.25, "12.4,108.2 12.65,107.9 12.95,107.6 13.4,106.6 13.53,106.1"),
  river(
    "Sông Đồng Nai",
    0.4,
    "12.1,108.4 11.7,107.6 11.4,107.3 11.1,107.05 10.94,106.83 10.76,106.78 10.6,106.8 10.4,106.87",
  ),
  river("Sông Sài Gòn", 0.3, "11.65,106.35 11.2,106.43 10.98,106.64 10.8,106.72 10.76,106.78"),
  river(
    "Mê Kông",
    1.2,
    "17.95,102.6 18.3,103.3 18.3,103.95 17.85,104.4 17.4,104.8 16.55,104.74 16.0,105.05 15.6,105.6 15.3,105.5 15.1,105.8 14.0,105.9 13.53,106.0 12.4,106.02 12.0,105.45 11.56,104.97 11.2,105.15",
  ),
  river("Sông Tiền", 1, "11.2,105.15 10.8,105.32 10.44,105.65 10.27,105.95 10.33,106.36 10.28,106.78"),
  river("Cổ Chiên", 0.9, "10.27,105.95 10.12,106.2 9.83,106.55"),
  river("Sông Hậu", 1.1, "11.56,104.97 10.95,105.08 10.69,105.13 10.39,105.46 10.04,105.8 9.75,106.06 9.5,106.3"),
];

/** An uneven round, with its radius in kilometres. */
function lake(lat: number, lng: number, radius: number, stretch = 1): Shape {
  // Steps of 7.5 degrees make one full turn, and the first point is not repeated at the end.
  const rim = Array.from({ length: 48 }, (_, index) => {
    const angle = (index / 24) * Math.PI;
    // The three waves add at most 0.35 together, so a radius of 6 stays between 3.9 and 8.1. The
    // latitude and longitude shift the waves, which gives each lake its own form.
    const reach =
      radius * (1 + 0.18 * Math.sin(2 * angle + lat) + 0.12 * Math.sin(3 * angle + lng) + 0.05 * Math.sin(7 * angle));
    const [east, north] = [reach * stretch * Math.cos(angle), reach * Math.sin(angle)];
    // From kilometres to degrees, at about 111 for one of latitude and 107 for one of longitude
    // this near the equator. The parts of 0.4 slant the lake, so a stretched one runs from
    // north-west to south-east.
    return pointAt(lat + (north - east * 0.4) / 111, lng + (east + north * 0.4) / 107);
  });
  return shape(rim);
}

/**
 * Each by latitude, longitude, radius and, for a long one, its stretch. The same shapes are drawn
 * on the tiles and make a place count as wet.
 */
export const LAKES: readonly Shape[] = [
  lake(12.85, 104.1, 17, 3),
  lake(21.057, 105.822, 1.2),
  lake(21.0315, 105.855, 0.2),
  lake(21.88, 104.98, 6, 1.4),
  lake(11.42, 106.33, 6),
  lake(11.2, 107.13, 7, 1.5),
  lake(12.42, 108.18, 1.2),
  lake(14.05, 108.0, 1),
  lake(11.941, 108.446, 0.4),
];

/** Where the land rises, by a line along its height. */
export const MOUNTAINS: readonly Shape[] = [
  line("Hoàng Liên Sơn", "22.8,103.3 22.3,103.8 21.5,104.4 21.0,104.9"),
  line("Tây Bắc", "22.3,102.4 21.7,102.9 21.0,103.6 20.5,104.5"),
  line("Đông Bắc", "23.0,105.0 22.6,105.6 22.3,106.2 21.9,106.4"),
  line("Trường Sơn", "19.9,104.0 19.0,104.4 18.2,105.3 17.3,106.1 16.3,107.0 15.3,107.7 14.7,108.1"),
  line("Tây Nguyên", "14.7,108.1 13.9,108.5 12.8,108.8 12.2,108.6 11.6,108.2 11.5,107.8"),
];
