import { bend, type Point } from "./earth.ts";
import { shape, type Shape } from "./nature.ts";
import { TOWNS } from "./towns.ts";

/**
 * Borders between provinces, drawn half-way between the towns that they are governed from. The real ones run elsewhere,
 * which a map to try the app with may allow itself.
 */
function drawBorders(): Shape[] {
  const towns = TOWNS.filter(({ rank }) => rank < 3);
  const borders: Shape[] = [];
  for (const [index, { name, centre: one }] of towns.entries()) {
    for (const { name: otherName, centre: other } of towns.slice(index + 1)) {
      const middle: Point = [(one[0] + other[0]) / 2, (one[1] + other[1]) / 2];
      const way: Point = [other[1] - one[1], one[0] - other[0]];
      // Of the line between two towns only that part counts which no third town is nearer to.
      let [from, to] = [-3, 3];
      for (const { centre: third } of towns) {
        if (third === one || third === other) continue;
        const slope = 2 * (way[0] * (third[0] - one[0]) + way[1] * (third[1] - one[1]));
        const lead =
          (middle[0] - third[0]) ** 2 +
          (middle[1] - third[1]) ** 2 -
          (middle[0] - one[0]) ** 2 -
          (middle[1] - one[1]) ** 2;
        if (slope > 0) to = Math.min(to, lead / slope);
        else if (slope < 0) from = Math.max(from, lead / slope);
        else if (lead < 0) to = -Infinity;
      }
      if (from >= to) continue;
      const end = (at: number): Point => [middle[0] + way[0] * at, middle[1] + way[1] * at];
      borders.push(shape(bend([end(from), end(to)], `${name} ${otherName}`, 0.25)));
    }
  }
  return borders;
}

let drawn: Shape[] | undefined;
export const borders = (): readonly Shape[] => (drawn ??= drawBorders());
