/** Readers for the values of a request body, which can be of any type. */
export const stringOf = (value: unknown): string => (typeof value === 'string' ? value : '')
export const listOf = (value: unknown): string[] => (Array.isArray(value) ? value.map(String) : [])
const amountOf = (value: unknown) => (typeof value === 'number' && value > 0 ? value : undefined)

/** The price of quotes and of their templates. */
export interface Price {
  priceType: string
  price?: number
  minPrice?: number
  maxPrice?: number
  priceUnit?: string
  priceInfo?: string
}

/** Whether the amounts fit the kind of price. */
export const hasPrice = ({priceType, price, minPrice, maxPrice}: Record<string, unknown>): boolean => {
  if (priceType === 'FIXED') return amountOf(price) !== undefined
  if (priceType === 'RANGE') return (amountOf(minPrice) ?? Infinity) < (amountOf(maxPrice) ?? 0)
  return priceType === 'NMI'
}

export const priceOf = ({
  priceType,
  price,
  minPrice,
  maxPrice,
  priceUnit,
  priceInfo,
}: Record<string, unknown>): Price => ({
  priceType: stringOf(priceType),
  price: amountOf(price),
  minPrice: amountOf(minPrice),
  maxPrice: amountOf(maxPrice),
  priceUnit: stringOf(priceUnit) || undefined,
  priceInfo: stringOf(priceInfo) || undefined,
})
