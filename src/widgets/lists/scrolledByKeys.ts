/**
 * For a part that scrolls and may hold nothing for the keyboard to stop at: it stops at the whole then, since not every
 * browser lets the keys scroll it otherwise.
 */
export const scrolledByKeys = { tabIndex: 0 } as const;
