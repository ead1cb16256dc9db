/** Both charts together are always as high; the side with more money gets more of it. */
export function chartHeights(credit: number, debit: number): { readonly credit: number; readonly debit: number } {
  const sum = credit + debit;
  if (sum <= 0) return { credit: 150, debit: 150 };
  return { credit: 120 + (60 * credit) / sum, debit: 120 + (60 * debit) / sum };
}
