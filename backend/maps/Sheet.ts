import { distance, kilometreAt, type Point } from "./earth.ts";
import type { Shape } from "./nature.ts";

/** Twice the dots that a tile takes on the screen: phones show them all. */
export const SIZE = 512;

/** What lies so far beyond the tile is drawn too, since lines are wide and names are long. */
const MARGIN = SIZE / 4;
const LOW = -MARGIN;
const HIGH = SIZE + MARGIN;

const write = ([x, y]: Point) => `${x.toFixed(1)} ${y.toFixed(1)}`;

const between = (one: Point, other: Point, share = 0.5): Point => [
  one[0] + (other[0] - one[0]) * share,
  one[1] + (other[1] - one[1]) * share,
];

/** Leaves out points that no eye could tell from the one before. */
function thin(points: readonly Point[], least: number): Point[] {
  const kept: Point[] = [];
  for (const point of points) if (kept.length === 0 || distance(kept.at(-1)!, point) > least) kept.push(point);
  return kept;
}

/** Cuts an area off beyond the margin, one side after the other. */
function cut(area: readonly Point[]): readonly Point[] {
  const sides = [
    { axis: 0, limit: LOW, sign: 1 },
    { axis: 0, limit: HIGH, sign: -1 },
    { axis: 1, limit: LOW, sign: 1 },
    { axis: 1, limit: HIGH, sign: -1 },
  ] as const;
  return sides.reduce((left, { axis, limit, sign }) => {
    const isInside = (point: Point) => (point[axis] - limit) * sign >= 0;
    return left.flatMap((point, index) => {
      const before = left.at(index - 1)!;
      if (isInside(point) === isInside(before)) return isInside(point) ? [point] : [];
      const edge = between(before, point, (limit - before[axis]) / (point[axis] - before[axis]));
      return isInside(point) ? [edge, point] : [edge];
    });
  }, area);
}

/** Runs from middle to middle of a line's pieces, bent towards the points between them. */
function curve(points: readonly Point[], reach: number): string {
  const isNear = (one: Point, other: Point) =>
    ([0, 1] as const).every(
      (axis) => Math.max(one[axis], other[axis]) > -reach && Math.min(one[axis], other[axis]) < SIZE + reach,
    );
  let drawn = "";
  let isDrawing = false;
  for (const [index, from] of points.entries()) {
    const [before, to, next] = [points[index - 1], points[index + 1], points[index + 2]];
    if (to && isNear(from, to)) {
      if (!isDrawing) {
        const start = before ? `${write(between(before, from))}Q${write(from)} ` : `${write(from)}L`;
        drawn += `M${start}${write(between(from, to))}`;
      }
      drawn += next ? `Q${write(to)} ${write(between(to, next))}` : `L${write(to)}`;
    }
    isDrawing = to !== undefined && isNear(from, to);
  }
  return drawn;
}

/** One square of the map, and how what lies on the earth is drawn in it. */
export class Sheet {
  readonly zoom: number;
  /** So many dots a kilometre has. */
  readonly kilometre: number;
  private readonly corner: Point;
  private readonly scale: number;

  constructor(zoom: number, x: number, y: number) {
    this.zoom = zoom;
    this.corner = [x, y];
    this.scale = 2 ** zoom;
    this.kilometre = kilometreAt([0, (y + 0.5) / this.scale]) * this.scale * SIZE;
  }

  dot = ([x, y]: Point): Point => [(x * this.scale - this.corner[0]) * SIZE, (y * this.scale - this.corner[1]) * SIZE];

  /** The place of a dot. */
  place = ([x, y]: Point): Point => [
    (x / SIZE + this.corner[0]) / this.scale,
    (y / SIZE + this.corner[1]) / this.scale,
  ];

  isNear(point: Point, reach = MARGIN): boolean {
    return this.dot(point).every((at) => at > -reach && at < SIZE + reach);
  }

  private touches({ west, north, east, south }: Shape, reach: number): boolean {
    const [left, top] = this.dot([west, north]);
    const [right, bottom] = this.dot([east, south]);
    return right > -reach && left < SIZE + reach && bottom > -reach && top < SIZE + reach;
  }

  areas(shapes: readonly Shape[]): string {
    return shapes
      .filter((each) => this.touches(each, MARGIN))
      .map(({ points }) => cut(thin(points.map(this.dot), this.zoom < 7 ? 4 : 2)))
      .filter((points) => points.length > 2)
      .map((points) => `M${points.map(write).join("L")}Z`)
      .join("");
  }

  /** Soft lines, of which only the stretches near the tile are drawn. */
  lines(shapes: readonly Shape[], reach = MARGIN): string {
    return shapes
      .filter((each) => this.touches(each, reach))
      .map(({ points }) => curve(thin(points.map(this.dot), 8), reach))
      .join("");
  }

  line(...points: readonly Point[]): string {
    return `M${points.map((point) => write(this.dot(point))).join("L")}`;
  }
}
