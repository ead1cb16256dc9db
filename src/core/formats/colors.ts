/** A colour of the server's, "#RRGGBB" or "#AARRGGBB", as styles write it. Anything else is none. */
export function getColorFromHex(text: string | null | undefined): string | undefined {
  const [, alpha = "", color] = /^#?([\da-f]{2})?([\da-f]{6})$/i.exec(text ?? "") ?? [];
  return color && `#${color}${alpha}`;
}
