import { seedOf, seeded } from "../data/random.ts";

/** A place on a flat map of the whole world, from 0 at its north-western corner up to 1. */
export type Point = readonly [x: number, y: number];

export function pointAt(lat: number, lng: number): Point {
  const sine = Math.sin((lat * Math.PI) / 180);
  return [lng / 360 + 0.5, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}

const latitudeOf = ([, y]: Point): number => Math.atan(Math.sinh(Math.PI * (1 - 2 * y)));

/** As the maps service writes places: in degrees, the longitude first. */
export const degreesOf = (point: Point): [lng: number, lat: number] => [
  Number(((point[0] - 0.5) * 360).toFixed(6)),
  Number(((latitudeOf(point) * 180) / Math.PI).toFixed(6)),
];

/** How long a kilometre is on the flat map, which stretches what lies far from the equator. */
export const kilometreAt = (point: Point): number => 1 / (40_075 * Math.cos(latitudeOf(point)));

export const distance = ([x, y]: Point, [toX, toY]: Point): number => Math.hypot(toX - x, toY - y);

export const kilometres = (from: Point, to: Point): number => distance(from, to) / kilometreAt(from);

/** Bends a line as rivers, roads and borders are, always alike for one name. */
export function bend(line: readonly Point[], name: string, share = 0.16): Point[] {
  const random = seeded(seedOf(name) + 1);
  const between = (from: Point, to: Point): Point[] => {
    if (kilometres(from, to) < 1.5) return [to];
    const aside = (random() * 2 - 1) * share;
    const middle: Point = [
      (from[0] + to[0]) / 2 + (to[1] - from[1]) * aside,
      (from[1] + to[1]) / 2 - (to[0] - from[0]) * aside,
    ];
    return [...between(from, middle), ...between(middle, to)];
  };
  return line.flatMap((to, index) => (index === 0 ? [to] : between(line[index - 1]!, to)));
}
