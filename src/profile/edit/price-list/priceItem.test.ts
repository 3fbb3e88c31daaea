import type {SupplierItem} from '../../requests'
import {dataOfItem, hasWholeCents, valuesOfItem} from './priceItem'

test.each<[string, SupplierItem, object]>([
  [
    'with a standard unit',
    {id: 1, subject: 'A', priceType: 'FIXED', price: 1999, unit: {value: 'HOUR', label: '小時'}},
    {price: 1999, unit: 'HOUR'},
  ],
  [
    'with a custom unit',
    {id: 1, subject: 'A', priceType: 'FIXED', price: 50, unit: {value: 'OTHER', label: '件'}},
    {price: 50, unit: '件'},
  ],
  ['without a fixed price', {id: 1, subject: 'A', priceType: 'NMI'}, {}],
])('a price item %s that nobody has edited is saved unchanged', (_, item, data) => {
  expect(JSON.parse(JSON.stringify(dataOfItem(valuesOfItem(item))))).toEqual({subject: 'A', ...data})
})

test.each([
  ['19.99', true],
  ['.5', true],
  ['10.555', false],
  [undefined, true],
])('the amount %s has no fractions of a cent: %s', (price, isWhole) => {
  expect(hasWholeCents(price)).toBe(isWhole)
})
