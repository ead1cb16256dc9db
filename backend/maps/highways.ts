/*
 * Builds the road network between towns, once, and keeps it for both drawing and finding ways.
 * Each pair of towns is tested for distance, for a third town between them and for land on the
 * way; those that pass get a bent line, a name and a length.
 */
import { bend, distance, kilometres, type Point } from "./earth.ts";
import { isWithin, outlines, shape, type Shape } from "./nature.ts";
import { TOWNS, type Town } from "./towns.ts";

export interface Highway extends Shape {
  readonly name: string;
  readonly from: Town;
  readonly to: Town;
  /** In kilometres. */
  readonly length: number;
}

export const lengthOf = (points: readonly Point[]): number =>
  points.reduce((sum, point, index) => (index === 0 ? 0 : sum + kilometres(points[index - 1]!, point)), 0);

/** Two towns have a road when no third lies between them, nor the sea or another country; and each to the next one. */
function build(): Highway[] {
  const { vietnam } = outlines();
  const [mainland] = vietnam.toSorted((one, other) => other.points.length - one.points.length);
  const isOnLand = (from: Point, to: Point) => {
    const steps = Array.from({ length: 9 }, (_, index) => (index + 1) / 10);
    const dry = steps.filter((at) =>
      isWithin([from[0] + (to[0] - from[0]) * at, from[1] + (to[1] - from[1]) * at], mainland!),
    );
    return dry.length > 6;
  };
  // A third town is between two others when it lies inside the circle that has them at its ends.
  // For towns 100 km apart, one at 60 and 70 km blocks the road, as 3600 + 4900 is below 10,000.
  const isBetween = (one: Town, other: Town) => (third: Town) => {
    if (third === one || third === other) return false;
    const across = kilometres(one.centre, other.centre) ** 2;
    return kilometres(one.centre, third.centre) ** 2 + kilometres(third.centre, other.centre) ** 2 < across;
  };
  const nearest = new Map(
    TOWNS.map((town) => [
      town,
      TOWNS.filter((other) => other !== town).reduce((one, other) =>
        distance(other.centre, town.centre) < distance(one.centre, town.centre) ? other : one,
      ),
    ]),
  );
  // Spares a pair only the test for land; the limit of 260 km still holds.
  const areNext = (one: Town, other: Town) => nearest.get(one) === other || nearest.get(other) === one;
  return TOWNS.flatMap((from, index) =>
    TOWNS.slice(index + 1)
      .filter((to) => kilometres(from.centre, to.centre) < 260)
      .filter((to) => !TOWNS.some(isBetween(from, to)) && (areNext(from, to) || isOnLand(from.centre, to.centre)))
      .map((to) => {
        const points = bend([from.centre, to.centre], `road ${from.name} ${to.name}`, 0.12);
        // From 1 to 59 and the same on each start while the order of towns stays. Roads may share
        // a number.
        const number = 1 + ((index * 7 + TOWNS.indexOf(to)) % 59);
        return { ...shape(points), name: `Quốc lộ ${number}`, from, to, length: lengthOf(points) };
      }),
  );
}

let built: Highway[] | undefined;
export const highways = (): Highway[] => (built ??= build());
