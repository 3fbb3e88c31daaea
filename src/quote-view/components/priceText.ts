import {defineMessages} from 'react-intl'
import type {IntlShape} from 'react-intl'
import {priceTypeMessages} from '@/leads'
import type {PriceFields} from '@/leads'

const {hourly} = defineMessages({hourly: {id: 'supplier.requestQuote.priceType.hourly', defaultMessage: '每小時'}})

/** Such as "參考範圍: $300-$500/每月". Empty if the price type is unknown. */
export function priceText(quote: PriceFields, formatMessage: IntlShape['formatMessage']): string {
  const {priceType, price, minPrice, maxPrice, priceInfo} = quote
  if (priceType === 'NMI') return formatMessage(priceTypeMessages.NMI)
  const label = priceType === 'HOURLY' ? hourly : priceType && priceTypeMessages[priceType]
  if (!label) return ''
  const amount = priceType === 'RANGE' ? `$${minPrice ?? ''}-$${maxPrice ?? ''}` : `$${price ?? ''}`
  return `${formatMessage(label)}: ${amount}${priceInfo ? `/${priceInfo}` : ''}`
}
