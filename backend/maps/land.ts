import { kilometres, pointAt, type Point } from "./earth.ts";
import { isWithin, LAKES, outlines, RIVERS, type Shape } from "./nature.ts";

/** So many kilometres from a river nobody lives. */
const BANK = 0.15;

/** How far a place is from the straight way between two others, in kilometres. */
function distanceToWay(place: Point, from: Point, to: Point): number {
  const [east, south] = [to[0] - from[0], to[1] - from[1]];
  const share = ((place[0] - from[0]) * east + (place[1] - from[1]) * south) / (east ** 2 + south ** 2 || 1);
  const along = Math.max(0, Math.min(1, share));
  return kilometres(place, [from[0] + along * east, from[1] + along * south]);
}

/** Spares looking at a river's every bend from far away. */
const mayTouch = ([x, y]: Point, { west, east, north, south }: Shape): boolean => {
  const reach = 0.00003; // about a kilometre
  return x > west - reach && x < east + reach && y > north - reach && y < south + reach;
};

/** Whether a river or a lake covers a place. */
export function isWet(lat: number, lng: number): boolean {
  const place = pointAt(lat, lng);
  const isInRiver = RIVERS.filter((river) => mayTouch(place, river)).some(({ points, width }) =>
    points.some((to, index) => index > 0 && distanceToWay(place, points[index - 1]!, to) < width / 2 + BANK),
  );
  return isInRiver || LAKES.some((lake) => isWithin(place, lake));
}

/** Whether a place lies in Vietnam, and not in the sea. */
export function isInVietnam(lat: number, lng: number): boolean {
  const place = pointAt(lat, lng);
  return outlines().vietnam.some((each) => isWithin(place, each));
}
