const path = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;
const line = (d: string, color: string, width = 2.5) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A petal that grows from the middle of a flower, turned by so many degrees. */
const petal = (turn: number, fill: string) =>
  `<path d="M50 68C38 56 40 38 50 26C60 38 62 56 50 68Z" fill="${fill}" transform="rotate(${turn} 50 68)"/>`;

/** What the service draws for people who have chosen no picture, each on a ground of its own. */
const STOCK: Readonly<Record<string, readonly [ground: string, drawing: string]>> = {
  sen: [
    "#fbe3ea",
    petal(-62, "#f2a7bd") + petal(62, "#f2a7bd") + petal(-32, "#ea86a4") + petal(32, "#ea86a4") + petal(0, "#f6bccd"),
  ],
  tre: [
    "#e2f0d9",
    line("M42 84V16M42 38H42", "#7fae5b", 7) +
      line("M38.5 34H45.5M38.5 58H45.5", "#5f8a42", 2) +
      path("M46 32Q62 18 78 24Q66 38 46 32Z", "#94c26e") +
      path("M46 56Q60 46 76 54Q62 66 46 56Z", "#7fae5b") +
      path("M38 46Q26 34 16 42Q24 54 38 46Z", "#94c26e"),
  ],
  nón: [
    "#fdf0cf",
    path("M50 24L86 66Q50 80 14 66Z", "#ecd08c") +
      line("M50 24L34 71M50 24L66 71M32 45Q50 52 68 45M23 56Q50 66 77 56", "#cfa95c", 1.8),
  ],
  diều: [
    "#dcebf7",
    path("M54 18L78 44L46 66L32 34Z", "#f08a5d") +
      path("M54 18L78 44L46 66Z", "#e46f45") +
      line("M46 66Q34 72 40 80Q45 87 30 90", "#8aa6bd"),
  ],
  trăng: [
    "#d9dcf2",
    path("M60 20A31 31 0 1 0 80 62A26 26 0 0 1 60 20Z", "#f6d77d") +
      '<g fill="#fff"><circle cx="70" cy="36" r="2.4"/><circle cx="80" cy="48" r="1.8"/><circle cx="66" cy="50" r="1.6"/></g>',
  ],
  thuyền: [
    "#d5eeee",
    path("M52 20Q78 40 76 60H52Z", "#fff") +
      path("M48 28Q30 44 28 60H48Z", "#f5d9b0") +
      path("M20 64H82Q76 80 62 80H38Q26 80 20 64Z", "#b9664a"),
  ],
  đèn: [
    "#fde0d4",
    '<circle cx="50" cy="50" r="33" fill="none" stroke="#f3a712" stroke-width="4"/>' +
      path("M50 20L57 41H79L61 54L68 75L50 62L32 75L39 54L21 41H43Z", "#ef7b5c") +
      path("M50 20L57 41L50 50L43 41ZM79 41L61 54L50 50L57 41ZM68 75L50 62V50L61 54Z", "#f6a07f"),
  ],
  lúa: [
    "#f2ecd2",
    line("M50 86Q50 50 62 24", "#b59a3c", 3) +
      [0, 1, 2, 3, 4]
        .map((grain) => {
          const [x, y] = [61 - grain * 2.4, 26 + grain * 10];
          return (
            `<ellipse cx="${x - 7}" cy="${y + 5}" rx="4" ry="8" fill="#dcb64a" transform="rotate(-38 ${x - 7} ${y + 5})"/>` +
            `<ellipse cx="${x + 8}" cy="${y + 6}" rx="4" ry="8" fill="#e9c968" transform="rotate(48 ${x + 8} ${y + 6})"/>`
          );
        })
        .join(""),
  ],
};

export const STOCK_NAMES = Object.keys(STOCK);

export function stockPortrait(name: string): string {
  const [ground, drawing] = STOCK[name] ?? STOCK.sen!;
  return `<rect width="100" height="100" fill="${ground}"/>${drawing}`;
}
