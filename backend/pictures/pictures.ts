import { WOMEN } from "../data/crowd.ts";
import { Dice } from "../data/random.ts";
import { drawScene, isScene } from "./scenes.ts";
import { stockPortrait } from "./stockPortraits.ts";

const SKINS = ["#e9b68f", "#d9a07a", "#f0c6a0", "#e2a883"];
const HAIRS = ["#2e2320", "#3f2d26", "#1f1c1e", "#5a4035"];
const SHIRTS = ["#ef6c35", "#2f7f8f", "#d94f6a", "#f2b134", "#4d6fb3", "#7a4f9a", "#3f9a63", "#f4f1ea"];

const ORGANISATION = /^(Quỹ|Nhóm|Câu lạc bộ|Mái ấm|Hội|Đội) /;

/** An organisation's initials in its colours, a person's head and shoulders. */
function portrait(id: string, name: string): string {
  const dice = new Dice(`face ${id}`);
  const ground = `<rect width="100" height="100" fill="hsl(${dice.between(0, 359)} 45% ${dice.between(55, 82)}%)"/>`;
  if (ORGANISATION.test(name)) {
    const initials = name
      .split(" ")
      .slice(-2)
      .map((word) => Array.from(word)[0]);
    return `${ground}<circle cx="50" cy="50" r="36" fill="#fff" opacity=".9"/><text x="50" y="53" text-anchor="middle" dominant-baseline="middle" font-family="sans-serif" font-weight="700" font-size="32" fill="#f54a00">${initials.join("")}</text>`;
  }
  const [skin, hair, shirt] = [dice.pick(SKINS), dice.pick(HAIRS), dice.pick(SHIRTS)];
  const long = WOMEN.includes(name.split(" ").at(-1)!)
    ? `<path d="M28 44q0 -24 22 -24t22 24v26H28Z" fill="${hair}"/>`
    : "";
  const fringe = `<path d="M30 44q0 -24 20 -24t20 24q-6 -10 -20 -10t-20 10Z" fill="${hair}"/>`;
  return `${ground}${long}<path d="M14 100q0 -28 36 -28t36 28Z" fill="${shirt}"/><rect x="43" y="58" width="14" height="18" rx="7" fill="${skin}"/><ellipse cx="50" cy="46" rx="18" ry="21" fill="${skin}"/>${fringe}<path d="M43 55q7 6 14 0" fill="none" stroke="#8a4b3a" stroke-width="1.6" stroke-linecap="round"/>`;
}

/** The words on the picture of an announcement, line by line. */
function poster(text: string): string {
  return text
    .split("|")
    .map(
      (each, line) =>
        `<text x="50" y="${26 + line * 11}" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="${line ? 6 : 8}" fill="#393939">${each}</text>`,
    )
    .join("");
}

/** A bank's sign: the initials of its name on its colour. */
function sign(name: string): string {
  const initials = name.split(" ").map((word) => word[0]);
  return `<rect width="100" height="100" fill="hsl(${new Dice(name).between(0, 359)} 55% 42%)"/><text x="50" y="54" text-anchor="middle" dominant-baseline="middle" font-family="sans-serif" font-weight="700" font-size="44" fill="#fff">${initials.join("")}</text>`;
}

/** Draws a picture from its name: somebody's portrait, a bank's sign, an announcement, or a scene of charity work. */
export function drawPicture(name: string, width: number, height: number): string {
  const [, id, fullname] = /^avatar-([^-]+)-(.+)$/.exec(name) ?? [];
  const stock = name.startsWith("default-") ? stockPortrait(name.slice(8)) : undefined;
  const bust = id && fullname ? portrait(id, fullname) : stock;
  const drawn = name.startsWith("bank-") ? sign(name.slice(5)) : bust;
  if (drawn)
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">${drawn}</svg>`;
  if (name.startsWith("poster-")) return drawScene("clothes", name, width, height, poster(name.slice(7)));
  const scene = name.split("-", 1)[0]!;
  return drawScene(isScene(scene) ? scene : undefined, name, width, height);
}
