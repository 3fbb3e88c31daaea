import type {Quote} from '../../requests'
import {priceOf, priceValuesOf} from './priceValues'
import type {PriceValues} from './priceValues'

const defined = (record: object) => JSON.parse(JSON.stringify(record)) as object

test.each<[string, Quote, PriceValues]>([
  [
    'by the hour, which is no longer offered',
    {priceType: 'HOURLY', price: 300, priceUnit: 'HOUR'},
    {price: '300', priceUnit: 'HOUR'},
  ],
  [
    'a range',
    {priceType: 'RANGE', minPrice: 0, maxPrice: 2000, priceUnit: 'OTHER', priceInfo: '每月'},
    {priceType: 'RANGE', maxPrice: '2000', priceUnit: 'OTHER', priceInfo: '每月'},
  ],
  [
    'open, with an amount from before',
    {priceType: 'NMI', price: 5, priceUnit: 'DAY', priceInfo: 'x'},
    {priceType: 'NMI', priceUnit: 'DAY'},
  ],
])('the form starts with the price: %s', (_case, quote, values) => {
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
])('%j is sent as numbers of its own kind', (values, price) => {
  expect(defined(priceOf(values))).toEqual(price)
})
