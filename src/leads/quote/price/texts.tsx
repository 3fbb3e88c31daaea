import {defineMessages, FormattedMessage} from 'react-intl'
import type {PriceType, PriceUnit} from '../../requests'

export const priceTypeMessages = defineMessages({
  FIXED: {id: 'quoteForm.priceType.fixed', defaultMessage: '參考總價'},
  RANGE: {id: 'quoteForm.priceType.range', defaultMessage: '參考範圍'},
  NMI: {id: 'quoteForm.priceType.nmi', defaultMessage: '可商討'},
})

export const priceUnitMessages = defineMessages({
  CLASS: {id: 'quoteForm.priceUnit.class', defaultMessage: '每堂'},
  FEET: {id: 'quoteForm.priceUnit.feet', defaultMessage: '每呎'},
  TIME: {id: 'quoteForm.priceUnit.time', defaultMessage: '每次'},
  HOUR: {id: 'quoteForm.priceUnit.hour', defaultMessage: '每小時'},
  DAY: {id: 'quoteForm.priceUnit.day', defaultMessage: '每日'},
  WEEK: {id: 'quoteForm.priceUnit.week', defaultMessage: '每週'},
  OTHER: {id: 'quoteForm.priceUnit.other', defaultMessage: '其他'},
})

export const priceFormMessages = defineMessages({
  quote: {id: 'quoteForm.quote', defaultMessage: '報價'},
  to: {id: 'quoteForm.to', defaultMessage: '至'},
  invalidPrice: {id: 'quoteForm.validPriceError', defaultMessage: '請輸入正確金額'},
  invalidUnit: {id: 'quoteForm.validPriceUnit', defaultMessage: '請輸入適用單位'},
})

// Constant elements: a field that fails the same check again gets an identical error, and isn't re-rendered.
export const quoteLabel = <FormattedMessage {...priceFormMessages.quote} />
export const invalidPrice = <FormattedMessage {...priceFormMessages.invalidPrice} />
export const invalidUnit = <FormattedMessage {...priceFormMessages.invalidUnit} />

const PRICE_TYPES = Object.keys(priceTypeMessages) as PriceType[]
export const PRICE_UNITS = Object.keys(priceUnitMessages) as PriceUnit[]

/** The price types to choose from, always in the same order. */
export const offeredPriceTypes = (allowed?: readonly string[]): readonly PriceType[] =>
  Array.isArray(allowed) ? PRICE_TYPES.filter(type => allowed.includes(type)) : PRICE_TYPES
