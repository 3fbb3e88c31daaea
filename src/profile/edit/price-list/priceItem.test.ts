import type {SupplierItem} from '../../requests'
import {dataOfItem, hasWholeCents, valuesOfItem} from './priceItem'

test.each<[string, SupplierItem, object]>([
  [
    'by a known unit',
    {id: 1, subject: 'A', priceType: 'FIXED', price: 1999, unit: {value: 'HOUR', label: '小時'}},
    {price: 1999, unit: 'HOUR'},
  ],
  [
    'by a unit of the pro’s own',
    {id: 1, subject: 'A', priceType: 'FIXED', price: 50, unit: {value: 'OTHER', label: '件'}},
    {price: 50, unit: '件'},
  ],
  ['open to discussion', {id: 1, subject: 'A', priceType: 'NMI'}, {}],
])('an item %s is saved as it was read', (_, item, data) => {
  expect(JSON.parse(JSON.stringify(dataOfItem(valuesOfItem(item))))).toEqual({subject: 'A', ...data})
})

test.each([
  ['19.99', true],
  ['.5', true],
  ['10.555', false],
  [undefined, true],
])('%s is an amount in whole cents: %s', (price, isWhole) => {
  expect(hasWholeCents(price)).toBe(isWhole)
})
