/** A number that is always the same for one text. */
function seedOf(text: string): number {
  let seed = 7;
  for (const letter of text) seed = (seed * 31 + letter.codePointAt(0)!) % 100_003;
  return seed;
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

/** Draws a picture from its name: a portrait's initials, or hills under a sun. */
export function drawPicture(name: string, width: number, height: number): string {
  const seed = seedOf(name);
  const hue = seed % 360;
  const open = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">`;
  const portrait = /^avatar-[^-]+-(.+)$/.exec(name);
  if (portrait) {
    const words = portrait[1]!.split(" ");
    const initials = (words.at(-2)?.[0] ?? "") + (words.at(-1)?.[0] ?? "");
    return `${open}<rect width="100" height="100" fill="hsl(${hue} 45% 60%)"/><text x="50" y="53" text-anchor="middle" dominant-baseline="middle" font-family="sans-serif" font-size="40" fill="#fff">${initials}</text></svg>`;
  }
  const hill = (top: number, shade: number) =>
    `<path d="M0 ${top} Q ${20 + (seed % 30)} ${top - 18} 50 ${top} T 100 ${top - 6} V100 H0Z" fill="hsl(${(hue + 90) % 360} 35% ${shade}%)"/>`;
  return `${open}<rect width="100" height="100" fill="hsl(${hue} 70% 82%)"/><circle cx="${20 + (seed % 60)}" cy="${18 + (seed % 15)}" r="9" fill="#fff3c4"/>${hill(62, 58)}${hill(74, 46)}${hill(88, 34)}${name.startsWith("poster-") ? poster(name.slice(7)) : ""}</svg>`;
}
