import type {Quote} from '../../requests'
import {priceOf, priceValuesOf} from './priceValues'
import type {PriceValues} from './priceValues'

const defined = (record: object) => JSON.parse(JSON.stringify(record)) as object

test.each<[string, Quote, PriceValues]>([
  [
    'an hourly price, whose type is no longer offered',
    {priceType: 'HOURLY', price: 300, priceUnit: 'HOUR'},
    {price: '300', priceUnit: 'HOUR'},
  ],
  [
    'a price range',
    {priceType: 'RANGE', minPrice: 0, maxPrice: 2000, priceUnit: 'OTHER', priceInfo: '每月'},
    {priceType: 'RANGE', maxPrice: '2000', priceUnit: 'OTHER', priceInfo: '每月'},
  ],
  [
    'a negotiable price with a leftover amount',
    {priceType: 'NMI', price: 5, priceUnit: 'DAY', priceInfo: 'x'},
    {priceType: 'NMI', priceUnit: 'DAY'},
  ],
])('the price fields are prefilled from %s', (_case, quote, values) => {
  expect(defined(priceValuesOf(quote))).toEqual(values)
})

test.each<[PriceValues, object]>([
  [
    {priceType: 'FIXED', price: '1000.50', priceUnit: 'TIME'},
    {priceType: 'FIXED', price: 1000.5, priceUnit: 'TIME'},
  ],
  [
    {priceType: 'RANGE', price: '7', minPrice: '100', maxPrice: '200'},
    {priceType: 'RANGE', minPrice: 100, maxPrice: 200},
  ],
  [
    {priceType: 'NMI', price: '7', priceUnit: 'CLASS'},
    {priceType: 'NMI', priceUnit: 'CLASS'},
  ],
])('%j is sent with only the amounts of its price type, as numbers', (values, price) => {
  expect(defined(priceOf(values))).toEqual(price)
})
