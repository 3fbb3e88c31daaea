import {valuesOfTemplate} from './valuesOfTemplate'

const none = {price: undefined, priceInfo: undefined, comment: undefined, attachmentUrls: undefined}

test.each([
  [
    {priceType: 'FIXED', price: 380, priceUnit: 'DAY', comment: '你好'},
    {priceType: 'FIXED', price: '380', priceUnit: 'DAY', comment: '你好'},
  ],
  // The form keeps its price type if the template's is no longer offered.
  [{priceType: 'HOURLY', price: 450}, {price: '450'}],
  [
    {priceType: 'RANGE', minPrice: 0, maxPrice: 90},
    {priceType: 'RANGE', minPrice: undefined, maxPrice: '90'},
  ],
  [{priceType: 'NMI', price: 5}, {priceType: 'NMI'}],
  [
    {priceUnit: 'OTHER', priceInfo: '每部'},
    {priceUnit: 'OTHER', priceInfo: '每部'},
  ],
  [{priceUnit: 'DAY', priceInfo: '每部'}, {priceUnit: 'DAY'}],
  [{attachments: ['a', 'b', 'c', 'd', 'e', 'f']}, {attachmentUrls: ['a', 'b', 'c', 'd', 'e', 'f']}],
] as const)('the template %j fills the form with %j', (template, changes) => {
  expect(valuesOfTemplate(template as never)).toStrictEqual({...none, ...changes})
})
