/** As many digits can be typed; not every number of so many is one that can be spent. */
export const MOST_DIGITS = 20;

/** Whether digits are an amount: at least 1, and no more than numbers are exact. */
export const isAmount = (digits = ""): boolean => Number(digits) >= 1 && Number.isSafeInteger(Number(digits));
