/** The digits of a whole number in groups: 1234567 as 1.234.567. */
export const groupDigits = (digits: string): string => digits.replace(/\B(?=(\d{3})+$)/g, ".");
