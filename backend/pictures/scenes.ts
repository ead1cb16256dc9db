import type { CauseName } from "../data/causes.ts";
import { Dice } from "../data/random.ts";

/** A picture's ground: as wide and high as its shape asks for, the shorter side 100. */
interface Ground {
  readonly width: number;
  readonly height: number;
  /** The middle, and where people stand. */
  readonly x: number;
  readonly y: number;
  readonly dice: Dice;
}

/** The colours of an hour of the day: sky, light and three hills, from far to near. */
type Hour = readonly [sky: string, light: string, far: string, middle: string, near: string];

const HOURS: readonly Hour[] = [
  ["#cfe8f3", "#fff6d6", "#a9c9b8", "#7fae8e", "#5d9270"],
  ["#fbd9b5", "#fff0c9", "#c9a58f", "#9c8873", "#6f7a5c"],
  ["#b9d7ea", "#ffffff", "#9fb9c4", "#7b9ea0", "#5f8a7a"],
  ["#dfe4e6", "#f4f4f0", "#b4bfc0", "#8fa19b", "#74897c"],
  ["#f6c6b0", "#ffe3b8", "#b693a0", "#8a7a8f", "#5f6f7d"],
];

/** Grounds for white letters. */
const NIGHTS: readonly Hour[] = [
  ["#3a5683", "#f4e9c1", "#34507a", "#2b4266", "#223452"],
  ["#8a4a5f", "#ffd9a0", "#7a3f58", "#63344c", "#4b283d"],
  ["#2f6f6a", "#f2eec2", "#2a625e", "#235250", "#1b403f"],
  ["#6a4c8c", "#f7dff0", "#5c427b", "#4b3666", "#3a2a50"],
];

const CLOTHES = ["#ef6c35", "#2f7f8f", "#d94f6a", "#f2b134", "#4d6fb3", "#7a4f9a", "#3f9a63"];
const SKIN = ["#e9b68f", "#d9a07a", "#f0c6a0"];

const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;
const box = (x: number, y: number, width: number, height: number, fill: string) =>
  `<rect x="${x.toFixed(1)}" y="${y.toFixed(1)}" width="${width.toFixed(1)}" height="${height.toFixed(1)}" fill="${fill}"/>`;
const at = (x: number, y: number, size: number, drawing: string) =>
  `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) scale(${size})">${drawing}</g>`;

type Head = "hair" | "hat" | "cap" | "old";

const HEADS: Record<Head, string> = {
  hair: shape("M-4.2 -18a4.2 4.2 0 0 1 8.4 0q-4 -2.5 -8.4 0Z", "#3a2c28"),
  hat: shape("M-8 -19L0 -26L8 -19Z", "#eadbab"),
  cap: shape("M-7 -21L0 -24L7 -21L0 -18.5Z", "#2b3550"),
  old: shape("M-4.2 -18a4.2 4.2 0 0 1 8.4 0q-4 -2.5 -8.4 0Z", "#dcdcdc"),
};

const FACE = `<path d="M-1.5 -17.2v.1M1.5 -17.2v.1M-1.2 -15.8q1.2 1.1 2.4 0" fill="none" stroke="#4a2f28" stroke-width=".7" stroke-linecap="round"/>`;

function figure(
  dice: Dice,
  x: number,
  y: number,
  size: number,
  head: Head = "hair",
  coat = dice.pick(CLOTHES),
): string {
  const body = shape("M-5.5 0V-8q0 -6.5 5.5 -6.5t5.5 6.5V0Z", coat);
  return at(x, y, size, `${body}<circle cy="-17.5" r="4" fill="${dice.pick(SKIN)}"/>${FACE}${HEADS[head]}`);
}

/** People side by side, some of them children. */
function row({ x, y, dice }: Ground, count: number, head: Head = "hair", coat?: string): string {
  const gap = 13;
  const first = x - ((count - 1) * gap) / 2;
  return Array.from({ length: count }, (_, index) =>
    figure(dice, first + index * gap, y + dice.between(0, 3), dice.between(8, 13) / 10, head, coat),
  ).join("");
}

const house = (wall: string, roof: string) =>
  box(-18, -18, 36, 18, wall) +
  shape("M-23 -17L-14 -29H14L23 -17Z", roof) +
  box(-4, -12, 8, 12, "#6b4a3a") +
  box(-14, -13, 6, 6, "#bfe0ea") +
  box(8, -13, 6, 6, "#bfe0ea");

const tree = (crown: string) => box(-1.2, -12, 2.4, 12, "#70513c") + `<circle cy="-17" r="8" fill="${crown}"/>`;

/** What every campaign has photos of, whatever its cause: where it helps, and how the help gets there. */
export const ON_THE_WAY = ["village", "parcels", "lorry", "meeting", "children"] as const;

type Scene = CauseName | (typeof ON_THE_WAY)[number];

const parcel = (x: number, y: number) =>
  box(x, y, 11, 9, "#c99a63") + box(x + 4.5, y, 2, 9, "#e8cf9f") + box(x, y, 11, 1, "#a97b48");

const SCENES: Record<Scene, (ground: Ground) => string> = {
  school: (ground) => {
    const flag =
      box(0, -32, 0.9, 32, "#8a8a8a") +
      box(0.9, -32, 10, 6.5, "#d8322c") +
      `<circle cx="6" cy="-28.7" r="1.6" fill="#ffdf3f"/>`;
    return (
      at(ground.x, ground.y - 8, 1.3, house("#f7e3b5", "#c05a3c")) +
      at(ground.x - 34, ground.y, 1, flag) +
      row(ground, 5)
    );
  },
  bridge: (ground) => {
    const { x, y, width, height } = ground;
    const rails = Array.from({ length: 9 }, (_, index) => box(x - 41 + index * 10, y - 10, 1, 9, "#8d5b3d")).join("");
    return (
      box(0, y + 6, width, height - y, "#7fb4c4") +
      shape(
        `M${x - 48} ${y + 8}Q${x} ${y - 12} ${x + 48} ${y + 8}V${y + 13}Q${x} ${y - 4} ${x - 48} ${y + 13}Z`,
        "#a06b48",
      ) +
      rails +
      row({ ...ground, y: y - 1 }, 3, "hat")
    );
  },
  flood: (ground) => {
    const { x, y, width, height } = ground;
    const roof = shape("M-16 0L0 -11L16 0Z", "#a4533c");
    return (
      at(x - 30, y - 6, 1, roof) +
      at(x + 32, y - 10, 0.8, roof) +
      box(0, y - 7, width, height, "#a38e6c") +
      row({ ...ground, y: y + 1 }, 3, "hat", "#ef6c35") +
      shape(`M${x - 27} ${y - 2}H${x + 27}L${x + 19} ${y + 8}H${x - 19}Z`, "#5d4a3a") +
      box(0, y + 7, width, height, "#8f7b5c")
    );
  },
  hospital: (ground) => {
    const { x, y, dice } = ground;
    const bed =
      box(-20, -10, 40, 6, "#ffffff") +
      box(-20, -8, 26, 5, "#8ec5d6") +
      box(-21, -16, 2, 16, "#8a9aa0") +
      box(19, -12, 2, 12, "#8a9aa0");
    const heart = shape("M0 5C-9 -1 -5 -8 0 -3.5C5 -8 9 -1 0 5Z", "#e4574f");
    return (
      at(x, y + 4, 1, bed + `<circle cx="12" cy="-13" r="4" fill="${dice.pick(SKIN)}"/>`) +
      figure(dice, x - 26, y + 4, 1.3, "hair", "#ffffff") +
      figure(dice, x + 29, y + 4, 1.2) +
      at(x, y - 30, 1.2, heart)
    );
  },
  clothes: (ground) => row({ ...ground, y: ground.y - 6 }, 4, "hair", "#d94f6a") + row(ground, 6, "hair", "#ef6c35"),
  meal: (ground) => {
    const { x, y } = ground;
    const bowl = (index: number) =>
      at(
        x - 28 + index * 14,
        y - 1,
        1,
        shape("M-4 -3H4Q3 1 0 1T-4 -3Z", "#ffffff") + shape("M-3.5 -3Q0 -6 3.5 -3Z", "#f3d9a0"),
      );
    return (
      row(ground, 5) +
      box(x - 38, y - 1, 76, 4, "#a9714a") +
      box(x - 34, y + 3, 3, 12, "#8a5a3a") +
      box(x + 31, y + 3, 3, 12, "#8a5a3a") +
      [0, 1, 2, 3, 4].map(bowl).join("")
    );
  },
  books: (ground) => {
    const { x, y, dice } = ground;
    const spines = Array.from({ length: 20 }, (_, index) =>
      box(x - 29 + (index % 10) * 6, y - 44 + (index > 9 ? 14 : 0), 4.5, 10, dice.pick(CLOTHES)),
    );
    return (
      box(x - 32, y - 47, 64, 30, "#b98a5e") +
      box(x - 30, y - 45, 60, 12, "#8f6842") +
      box(x - 30, y - 31, 60, 12, "#8f6842") +
      spines.join("") +
      row(ground, 4)
    );
  },
  water: (ground) => {
    const tank =
      box(-11, -30, 22, 18, "#cfd8dc") +
      box(-11, -24, 22, 1.5, "#9fb0b7") +
      box(-9, -12, 3, 12, "#7f8c8d") +
      box(6, -12, 3, 12, "#7f8c8d") +
      box(11, -16, 7, 2, "#7f8c8d") +
      shape("M16 -13q3 5 0 6t0 -6Z", "#4aa3c7");
    return (
      at(ground.x - 8, ground.y, 1.3, tank) +
      row({ ...ground, x: ground.x + 26 }, 2) +
      figure(ground.dice, ground.x - 34, ground.y, 1.2, "hat")
    );
  },
  house: (ground) =>
    at(ground.x, ground.y - 4, 1.4, house("#f2efe6", "#5f87a8")) +
    row({ ...ground, x: ground.x - 4, y: ground.y + 2 }, 3, "hat"),
  graduation: (ground) => row(ground, 5, "cap", "#3c4f7c"),
  forest: (ground) => {
    const { x, y, dice } = ground;
    const trees = [-40, -24, 22, 38].map((off) =>
      at(x + off, y - dice.between(0, 6), dice.between(9, 15) / 10, tree("#3f7d4f")),
    );
    const seedlings = [-14, 0, 14].map((off) => at(x + off, y + 8, 0.45, tree("#7cbf5f")));
    return trees.join("") + row(ground, 3, "hat") + seedlings.join("");
  },
  elder: (ground) => {
    const { x, y } = ground;
    const bench =
      box(x - 24, y - 6, 48, 3, "#9a6a45") +
      box(x - 20, y - 3, 2.5, 9, "#7d5435") +
      box(x + 17, y - 3, 2.5, 9, "#7d5435");
    return at(x + 34, y, 1.8, tree("#6fa36b")) + row(ground, 3, "old") + bench;
  },
  village: (ground) => {
    const { x, y, dice } = ground;
    const homes = [-34, -6, 24].map((off, index) =>
      at(x + off, y - 22 + index * 7, 0.55 + index * 0.15, house("#e9d3ad", dice.pick(["#8d6a4c", "#a4533c"]))),
    );
    const trees = [-20, 10, 42].map((off) => at(x + off, y - dice.between(4, 16), 0.9, tree("#5c9a5f")));
    return (
      trees.join("") +
      homes.join("") +
      shape(
        `M${x - 6} ${y + 90}V${y + 30}Q${x + 4} ${y} ${x - 14} ${y - 14}L${x - 11} ${y - 14}Q${x + 16} ${y} ${x + 12} ${y + 30}V${y + 90}Z`,
        "#e3cfa2",
      )
    );
  },
  parcels: (ground) => {
    const { x, y, dice } = ground;
    const pile = [
      [0, 0],
      [1, 0],
      [2, 0],
      [0.5, 1],
      [1.5, 1],
      [1, 2],
    ].map(([place = 0, level = 0]) => parcel(x - 17 + place * 11.5, y - 7 - level * 9.5));
    return (
      pile.join("") +
      figure(dice, x - 27, y + 3, 1.3) +
      figure(dice, x + 28, y + 3, 1.3, "hat") +
      parcel(x + 32, y - 12)
    );
  },
  lorry: ({ x, y, width }) => {
    const wheel = (off: number) =>
      `<circle cx="${x + off}" cy="${y + 4}" r="5.5" fill="#33363b"/><circle cx="${x + off}" cy="${y + 4}" r="2.2" fill="#b9bec4"/>`;
    return (
      box(0, y + 4, width, 9, "#9b9a94") +
      box(0, y + 8, width, 0.8, "#e9e6da") +
      [0, 1, 2].map((each) => parcel(x - 30 + each * 12, y - 23)).join("") +
      box(x - 33, y - 14, 40, 16, "#3f7f93") +
      shape(`M${x + 9} ${y + 2}V${y - 22}H${x + 23}L${x + 31} ${y - 10}V${y + 2}Z`, "#ef8a45") +
      shape(`M${x + 13} ${y - 19}H${x + 22}L${x + 27} ${y - 10}H${x + 13}Z`, "#cfe9f1") +
      wheel(-22) +
      wheel(20)
    );
  },
  meeting: (ground) => {
    const { x, y } = ground;
    const banner =
      box(x - 38, y - 48, 2, 48, "#8a8a8a") +
      box(x + 36, y - 48, 2, 48, "#8a8a8a") +
      box(x - 37, y - 47, 74, 15, "#d94f3d") +
      box(x - 27, y - 42, 54, 1.8, "#ffe7a3") +
      box(x - 19, y - 38, 38, 1.8, "#ffe7a3");
    return banner + row({ ...ground, y: y - 4 }, 4) + row({ ...ground, y: y + 8 }, 5);
  },
  children: (ground) => {
    const { x, y, dice } = ground;
    const kite =
      shape(`M${x + 24} ${y - 58}L${x + 33} ${y - 46}L${x + 20} ${y - 36}L${x + 14} ${y - 49}Z`, "#e4574f") +
      `<path d="M${x + 20} ${y - 36}Q${x + 6} ${y - 26} ${x - 8} ${y - 10}" fill="none" stroke="#fff" stroke-width=".7"/>`;
    const ball = `<circle cx="${x + 16}" cy="${y + 6}" r="3.4" fill="#f2b134"/>`;
    return (
      kite + figure(dice, x - 12, y, 1) + figure(dice, x + 7, y + 5, 0.85) + figure(dice, x + 27, y + 4, 0.9) + ball
    );
  },
};

export const isScene = (word: string): word is Scene => word in SCENES;

/** People and what they do, before hills and sky. One name always gives the same picture. */
export function drawScene(scene: Scene | undefined, name: string, width: number, height: number, words = ""): string {
  const dice = new Dice(name);
  const wide = 100 * Math.max(1, width / height);
  const high = 100 * Math.max(1, height / width);
  const [sky, light, far, middle, near] = dice.pick(name.startsWith("background-") ? NIGHTS : HOURS);
  const ground: Ground = { width: wide, height: high, x: wide / 2, y: high * 0.5 + 24, dice };
  const hill = (top: number, fill: string) => {
    const bend = dice.between(6, 16);
    return shape(
      `M0 ${top}Q${wide * 0.25} ${top - bend} ${wide * 0.5} ${top}T${wide} ${top - bend / 2}V${high}H0Z`,
      fill,
    );
  };
  const sun = `<circle cx="${(wide * dice.between(15, 85)) / 100}" cy="${high * 0.5 - 32}" r="7" fill="${light}"/>`;
  const hills = hill(ground.y - 26, far) + hill(ground.y - 15, middle) + hill(ground.y - 3, near);
  const people = scene ? SCENES[scene](ground) : "";
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${wide} ${high}">${box(0, 0, wide, high, sky)}${sun}${hills}${people}${words}</svg>`;
}
