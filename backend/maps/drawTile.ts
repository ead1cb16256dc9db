/*
 * Composes the SVG of one map tile from the land, towns, highways and labels of the other modules.
 * A Sheet turns map points into path text for this tile, and small helpers wrap that text in
 * strokes and fills, or give an empty string when nothing is in sight. Country roads and alleys
 * are made up on the fly from a fixed hash of their square, so neighbouring tiles agree without
 * sharing any state. Closer zooms add finer layers.
 */
import { borders } from "./borders.ts";
import { distance, kilometreAt, type Point } from "./earth.ts";
import { highways } from "./highways.ts";
import { labelsAt, type Label } from "./labels.ts";
import { LAKES, MOUNTAINS, outlines, RIVERS, shape, type Shape } from "./nature.ts";
import { Sheet, SIZE } from "./Sheet.ts";
import { TOWNS, type Town } from "./towns.ts";

const WATER = "#a9d3e6";

/**
 * An empty path comes back as it is, so a layer with nothing on this tile adds no element.
 */
const stroke = (path: string, color: string, width: number, more = "") =>
  path && `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width.toFixed(1)}" ${more}/>`;

/** With a darker edge, unless it is too narrow for one. */
const road = (path: string, color: string, edge: string, width: number) =>
  width < 4 ? stroke(path, edge, width) : stroke(path, edge, width + 3) + stroke(path, color, width);

const fill = (path: string, color: string) => path && `<path d="${path}" fill="${color}"/>`;

/** A number from 0 to 1 that always belongs to one square of the land. */
function chance(x: number, y: number, what: number): number {
  // Math.imul keeps the products within 32 bits, where plain multiplication would lose the low
  // bits. Another "what" gives the same square another draw, so each use needs its own: lanes
  // takes 0 and 1 for the crossing, 2 and 3 for whether a road exists, 4 and 5 for its bend.
  let mixed = Math.imul(x + 7, 0x9e3779b1) ^ Math.imul(y + 13, 0x85ebca6b) ^ Math.imul(what + 1, 0xc2b2ae35);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x2c1b3c6d);
  // The shift by 0 makes the number unsigned; without it half of the results would be negative.
  // Dividing by 2 ** 32 keeps it below 1, which the rounding down in alleys relies on.
  return ((mixed ^ (mixed >>> 13)) >>> 0) / 2 ** 32;
}

const isInTown = (point: Point) =>
  TOWNS.some(({ centre, radius }) => distance(centre, point) < radius * kilometreAt(centre));

/** Country roads: each square of the land, as large as a tile of that zoom, has a crossing that leads to the next ones. */
function lanes(sheet: Sheet, zoom: number, share: number): Shape[] {
  const squares = 2 ** zoom;
  // A crossing stays between 0.15 and 0.85 of its square both ways, so two crossings never fall
  // together.
  const crossing = (x: number, y: number): Point => [
    (x + 0.15 + chance(x, y, 0) * 0.7) / squares,
    (y + 0.15 + chance(x, y, 1) * 0.7) / squares,
  ];
  // One square more on each side, because a road may start outside the tile and run into it. Roads
  // are drawn only from a square to its eastern and southern neighbours, which gives each road
  // once.
  const [west, north] = sheet.place([0, 0]).map((at) => Math.floor(at * squares) - 1) as [number, number];
  const [east, south] = sheet.place([SIZE, SIZE]).map((at) => Math.floor(at * squares) + 1) as [number, number];
  const found: Shape[] = [];
  for (let x = west; x <= east; x++) {
    for (let y = north; y <= south; y++) {
      const from = crossing(x, y);
      for (const [to, what] of [
        [crossing(x + 1, y), 2],
        [crossing(x, y + 1), 3],
      ] as const) {
        // With a share of 0.7 about seven in ten roads stay. Roads with an end inside a town are
        // left out, since towns draw their own streets.
        if (chance(x, y, what) > share || isInTown(from) || isInTown(to)) continue;
        // From -0.5 to 0.5, the part of the road's length by which its middle is pushed sideways.
        const aside = chance(x, y, what + 2) - 0.5;
        const middle: Point = [
          (from[0] + to[0]) / 2 + (to[1] - from[1]) * aside,
          (from[1] + to[1]) / 2 - (to[0] - from[0]) * aside,
        ];
        found.push(shape([from, middle, to]));
      }
    }
  }
  return found;
}

const streetLines = (sheet: Sheet, town: Town) =>
  town.streets.map((street) => sheet.line(town.on(street, street.from), town.on(street, street.to))).join("");

/** The small ways within the blocks between a town's streets. */
function alleys(sheet: Sheet, { radius, spacing, at, rank }: Town): string {
  const blocks = Math.ceil(radius / spacing);
  const drawn: string[] = [];
  for (let left = -blocks; left < blocks; left++) {
    for (let top = -blocks; top < blocks; top++) {
      const [along, across] = [left * spacing, top * spacing];
      // Measured at the middle of the block. Blocks beyond 85% of the radius stay empty, so a town
      // thins out towards its edge.
      const isFarOut = Math.hypot(along + spacing / 2, across + spacing / 2) > radius * 0.85;
      if (isFarOut || !sheet.isNear(at(along, across), spacing * sheet.kilometre * 1.5)) continue;
      // The number of strips a block is cut into, with an alley between each two. At a spacing of
      // 0.5 and a chance of 0.8, 0.8 * 3.85 rounds down to 3, which makes 5 strips and 4 alleys.
      const parts = 2 + Math.floor(chance(left, top, rank) * (spacing / 0.13));
      const runsAcross = chance(left, top, rank + 4) > 0.5;
      for (let part = 1; part < parts; part++) {
        const start = (part / parts) * spacing;
        // About three in ten alleys are dead ends that stop at 60% of the block.
        const end = chance(left, top, part + 8) > 0.3 ? spacing : spacing * 0.6;
        drawn.push(
          runsAcross
            ? sheet.line(at(along + start, across), at(along + start, across + end))
            : sheet.line(at(along, across + start), at(along + end, across + start)),
        );
      }
    }
  }
  return drawn.join("");
}

/** Names half-way between crossings. */
function streetNames(sheet: Sheet, { streets, spacing, angle, on }: Town): string {
  if (spacing * sheet.kilometre < 220) return "";
  // The gap between names is a whole number of blocks and at least 500 dots: blocks of 300 dots
  // give a name every second block, 600 dots apart. Counting in multiples from the town's centre,
  // not from the tile, puts a name that crosses an edge at the same place on both tiles.
  const every = spacing * Math.ceil(500 / (spacing * sheet.kilometre));
  const names: string[] = [];
  for (const street of streets) {
    // Streets that run across are turned by a further quarter, in the direction that keeps the
    // text from standing on its head: 10 degrees becomes -80, and -10 becomes 80.
    const turn = (angle * 180) / Math.PI + (street.runsAcross ? (angle > 0 ? -90 : 90) : 0);
    for (let way = Math.ceil(street.from / every) * every + spacing / 2; way < street.to; way += every) {
      const point = on(street, way);
      if (!sheet.isNear(point)) continue;
      const [x, y] = sheet.dot(point).map((each) => each.toFixed(1));
      names.push(
        `<text transform="translate(${x} ${y}) rotate(${turn.toFixed(1)})" y="7" font-size="20">${street.name}</text>`,
      );
    }
  }
  return names.join("");
}

/** The app covers a town's dot with the number of campaigns there, under which nobody could read the name. */
const ABOVE_NUMBER = 36;

function label(sheet: Sheet, { text, at, size, color, style, hasDot }: Label): string {
  const [x, y] = sheet.dot(at).map((each) => each.toFixed(1));
  const dot = hasDot ? '<circle r="5" stroke="#3f3a36" stroke-width="3" fill="#fff"/>' : "";
  // SVG places text by its baseline, so a name without a dot moves down by a third of its size to
  // look centred on its point.
  const name = `<text y="${hasDot ? -ABOVE_NUMBER : size / 3}" font-size="${size}" fill="${color}" ${style}>${text}</text>`;
  return `<g transform="translate(${x} ${y})">${dot}${name}</g>`;
}

/** Draws one square of the map of Vietnam, as SVG. */
export function drawTile(zoom: number, x: number, y: number): string {
  const sheet = new Sheet(zoom, x, y);
  const { kilometre } = sheet;
  const { vietnam, others } = outlines();
  const [land, abroad] = [sheet.areas(vietnam), sheet.areas(others)];
  // The widest mountain stroke is 80 km, 40 to each side, so ridges up to 45 km outside still
  // count. With a smaller margin their shading would break off at tile edges.
  const mountains = sheet.lines(MOUNTAINS, SIZE / 4 + 45 * kilometre);
  const towns = zoom < 8 ? [] : TOWNS.filter(({ centre, radius }) => sheet.isNear(centre, radius * kilometre + 60));
  const ofTowns = (draw: (sheet: Sheet, town: Town) => string) => towns.map((town) => draw(sheet, town)).join("");
  const streets = ofTowns(streetLines);
  // The ground of a town is its own streets drawn 1.4 blocks wide. As that is more than one block,
  // neighbouring strokes overlap and leave no gaps.
  const built = towns.map((town) => stroke(streetLines(sheet, town), "#ece5dc", town.spacing * 1.4 * kilometre));
  const highway = zoom < 6 ? "" : sheet.lines(highways());

  // Later elements cover earlier ones, so the order matters. The water is the whole tile with the
  // land cut out by the even-odd rule: it hides lanes, borders and mountains that run past the
  // coast, and fills the tile when no land is in sight. Countries abroad then go over that water,
  // and highways and names come last to stay readable.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" stroke-linecap="round" stroke-linejoin="round">
<rect width="${SIZE}" height="${SIZE}" fill="#f8f5ec"/>
${stroke(mountains, "#ebf0df", 80 * kilometre)}
${stroke(mountains, "#dbe7cc", 40 * kilometre)}
${built.join("")}
${zoom < 11 ? "" : road(sheet.lines(lanes(sheet, zoom < 13 ? 11 : 13, 0.7)), "#fff", "#dcd5c8", zoom < 14 ? 3 : 9)}
${zoom < 14 ? "" : road(sheet.lines(lanes(sheet, 15, 0.6)), "#fff", "#dcd5c8", zoom < 16 ? 3 : 8)}
${zoom < 14 ? "" : road(ofTowns(alleys), "#fff", "#dcd5c8", zoom < 16 ? 3 : 8)}
${zoom < 12 ? "" : road(streets, "#fff", zoom < 14 ? "#fff" : "#d2c9bc", zoom < 14 ? 3 : zoom < 16 ? 9 : 19)}
${stroke(sheet.lines(borders()), "#c9bcc8", 2, zoom < 8 ? "" : 'stroke-dasharray="10 6"')}
<path d="M0 0H${SIZE}V${SIZE}H0Z${land}" fill="${WATER}" fill-rule="evenodd"/>
${fill(abroad, "#efedf0")}
${RIVERS.filter(({ width }) => zoom > 6 || width > 0.5)
  .map((river) => stroke(sheet.lines([river]), WATER, Math.max(river.width * kilometre, river.width * 5)))
  .join("")}
${fill(sheet.areas(LAKES), WATER)}
${stroke(abroad, "#c3bcc9", 1.5)}${stroke(land, "#a596ab", zoom < 8 ? 2 : 3)}
${road(highway, "#fbd58a", "#e0a04f", zoom < 8 ? 1.5 : zoom < 11 ? 4 : zoom < 14 ? 8 : 15)}
<g font-family="sans-serif" text-anchor="middle" paint-order="stroke" stroke="#fff" stroke-width="5" fill="#6f675f">
${zoom < 15 ? "" : ofTowns(streetNames)}
${labelsAt(zoom)
  .filter(({ at }) => sheet.isNear(at, SIZE / 2))
  .map((each) => label(sheet, each))
  .join("")}</g></svg>`;
}
