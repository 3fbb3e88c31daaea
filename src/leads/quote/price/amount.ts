/**
 * Parses the text of a price field: digits with at most one decimal point. Anything else is invalid, so that "1,200" is
 * refused and never sent as 1.
 */
export function amountOf(typed: unknown): number | undefined {
  const amount = typeof typed === 'string' && /^(\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : NaN
  return Number.isFinite(amount) ? amount : undefined
}

/** The text that a price field starts with. A price of 0 counts as none. */
export const amountText = (amount: number | undefined): string | undefined => (amount ? String(amount) : undefined)
