/** The share of a campaign's goal that was raised, in per cent: any amount counts, and it may pass 100. */
export function progressPercent(actualAmount: number | null | undefined, targetAmount: number): number {
  return targetAmount > 0 ? Math.ceil(((actualAmount ?? 0) * 100) / targetAmount) : 0;
}
