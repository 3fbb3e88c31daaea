/**
 * The number that a price field's text stands for: digits with at most one decimal point. Anything else is no
 * amount, so that "1,200" is refused and never sent as 1.
 */
export function amountOf(typed: unknown): number | undefined {
  const amount = typeof typed === 'string' && /^(\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : NaN
  return Number.isFinite(amount) ? amount : undefined
}

/** The text with which a known price starts in its field; 0 was never a price. */
export const amountText = (amount: number | undefined): string | undefined => (amount ? String(amount) : undefined)
