/** How wide a picture of these proportions shows on a screen of this width. */
export const widthOf = (ratio: number, screen: number): number => ((screen - 32) * (ratio > 1 ? 4 : 3)) / 5 - 32;

/** The ratio of a grid's width, and of a picture that doesn't tell its own. */
export const LANDSCAPE = 1.5;
export const PORTRAIT = 0.75;

/** Two and four pictures stand in two columns. */
export const columnsOf = (count: number): number => (count % 2 === 1 || count > 4 ? 3 : 2);
