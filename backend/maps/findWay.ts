/*
 * Works out a way through a list of places and words it as a route with a line, a length, a time
 * and instructions. Each pair of neighbouring places is joined by legs: within one town by its
 * streets, otherwise through the centres of the nearest towns and the highways between them. The
 * legs are then strung into one line, and each gives one instruction. If one pair cannot be
 * joined, there is no route at all.
 */
import { bend, degreesOf, distance, type Point } from "./earth.ts";
import { highways, lengthOf } from "./highways.ts";
import { TOWNS, type Town } from "./towns.ts";

/** Kilometres an hour. */
const SPEEDS = { car: 45, bike: 32, foot: 5 };

export type Vehicle = keyof typeof SPEEDS;

/** Nobody walks farther. */
const LONGEST_WALK = 50;

/** A stretch of one road. */
interface Leg {
  readonly road: string;
  readonly points: readonly Point[];
}

/** By the streets of a town, or by a country road around it. */
function withinTown(town: Town, from: Point, to: Point): Leg[] {
  // In the town's own directions, along and across its streets, so that distances from the centre
  // and nearest streets are plain arithmetic.
  const [start, end] = [town.from(from), town.from(to)];
  if ([start, end].some(([along, across]) => Math.hypot(along, across) > town.radius))
    return [{ road: "Đường liên xã", points: bend([from, to], `${from.join()} ${to.join()}`) }];
  const streetAt = (at: number) => Math.round(at / town.spacing) * town.spacing;
  // The way follows the street nearest to the start, then turns into the one nearest to the end.
  // With a spacing of 0.5, an end at 1.3 along belongs to the street at 1.5.
  const [along, across] = [streetAt(end[0]), streetAt(start[1])];
  // Compared with a small tolerance, since multiples of the spacing are seldom exact in floating
  // point.
  const nameOf = (runsAcross: boolean, aside: number) =>
    town.streets.find((street) => street.runsAcross === runsAcross && Math.abs(street.aside - aside) < 0.01)?.name;
  const corner = town.at(along, across);
  return [
    { road: nameOf(false, across) ?? "Đường nội thị", points: [from, town.at(start[0], across), corner] },
    { road: nameOf(true, along) ?? "Đường nội thị", points: [corner, town.at(along, end[1]), to] },
  ];
}

/** The shortest way by highways. Nothing when there is none. */
function betweenTowns(from: Town, to: Town): Leg[] | undefined {
  const roads = highways();
  const ways = new Map<Town, { length: number; legs: Leg[] }>([[from, { length: 0, legs: [] }]]);
  const done = new Set<Town>();
  for (;;) {
    // Dijkstra's search: the nearest town not yet done is final, because a road never has a
    // negative length. When no town is left, the goal cannot be reached.
    const [next] = [...ways]
      .filter(([town]) => !done.has(town))
      .toSorted(([, one], [, other]) => one.length - other.length);
    if (!next) return undefined;
    const [town, way] = next;
    if (town === to) return way.legs;
    done.add(town);
    for (const road of roads) {
      if (road.from !== town && road.to !== town) continue;
      const leads = road.from === town ? road.to : road.from;
      const length = way.length + road.length;
      if (length >= (ways.get(leads)?.length ?? Infinity)) continue;
      // A reversed copy, as the highways are shared between all searches and must keep their own
      // direction.
      const points = road.from === town ? road.points : road.points.toReversed();
      ways.set(leads, { length, legs: [...way.legs, { road: road.name, points }] });
    }
  }
}

const nearestTown = (point: Point) =>
  TOWNS.reduce((best, town) => (distance(town.centre, point) < distance(best.centre, point) ? town : best));

function between(from: Point, to: Point): Leg[] | undefined {
  const [start, end] = [nearestTown(from), nearestTown(to)];
  if (start === end) return withinTown(start, from, to);
  const far = betweenTowns(start, end);
  return far && [...withinTown(start, from, start.centre), ...far, ...withinTown(end, end.centre, to)];
}

function turn(before: Leg | undefined, { road, points }: Leg): string {
  if (!before) return `Đi theo ${road}`;
  // The last step of the leg before and the first real step of this one. Points equal to the start
  // are passed over, as they have no direction.
  const [came, at, next] = [before.points.at(-2)!, points[0]!, points.find((point) => distance(point, points[0]!) > 0)];
  if (!next) return `Đi tiếp theo ${road}`;
  const [ax, ay, bx, by] = [at[0] - came[0], at[1] - came[1], next[0] - at[0], next[1] - at[1]];
  // The angle between both steps. As y grows southwards, a positive one is a right turn: east (1,
  // 0) and then south (0, 1) gives +90 degrees. Below 0.4, about 23 degrees, it counts as going
  // straight on.
  const angle = Math.atan2(ax * by - ay * bx, ax * bx + ay * by);
  if (Math.abs(angle) < 0.4) return `Đi tiếp theo ${road}`;
  return `Rẽ ${angle > 0 ? "phải" : "trái"} vào ${road}`;
}

/** The way through all of the places, as the maps service answers it: none, or one. */
export function findWay(places: readonly Point[], vehicle: Vehicle): object[] {
  const found = places.slice(1).map((to, index) => between(places[index]!, to));
  if (found.includes(undefined)) return [];
  const legs = found.flatMap((each) => each!);
  const length = lengthOf(legs.flatMap(({ points }) => points));
  if (vehicle === "foot" && length > LONGEST_WALK) return [];

  const line: Point[] = [];
  // In milliseconds: 45 km by car is one hour, 3,600,000.
  const time = (far: number) => Math.round((far / SPEEDS[vehicle]) * 3_600_000);
  const instructions = legs.map((leg, index) => {
    // A leg begins at the point where the one before ended, which is stored only once. Two legs of
    // three points each give the intervals [0, 2] and [2, 4]. This relies on the legs being
    // handled in order, as each call adds to the line.
    const start = Math.max(0, line.length - 1);
    line.push(...leg.points.slice(index === 0 ? 0 : 1));
    const far = lengthOf(leg.points);
    const text = turn(legs[index - 1], leg);
    return {
      text,
      street_name: leg.road,
      distance: far * 1000,
      time: time(far),
      sign: 0,
      interval: [start, line.length - 1],
    };
  });
  const last = line.length - 1;
  const coordinates = line.map(degreesOf);
  const [lngs, lats] = [coordinates.map(([lng]) => lng), coordinates.map(([, lat]) => lat)];
  return [
    {
      distance: length * 1000,
      time: time(length),
      weight: length,
      transfers: 0,
      points_encoded: false,
      bbox: [Math.min(...lngs), Math.min(...lats), Math.max(...lngs), Math.max(...lats)],
      points: { type: "LineString", coordinates },
      instructions: [
        ...instructions,
        { text: "Đến nơi", street_name: "", distance: 0, time: 0, sign: 4, interval: [last, last] },
      ],
      snapped_waypoints: { type: "LineString", coordinates: places.map(degreesOf) },
    },
  ];
}
