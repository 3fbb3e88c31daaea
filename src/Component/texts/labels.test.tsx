import {screen} from '@testing-library/react-native'
import {Text} from 'react-native'
import {ProjectTimeLabel} from './ProjectTimeLabel'
import {QuotePriceLabel, type QuotePriceLabelProps} from './QuotePriceLabel'
import {TravelType} from './TravelType'
import {renderWithProviders} from '../testing'

/** The visible texts, one for each `Text` element. */
const shown = () =>
  screen
    .UNSAFE_queryAllByType(Text)
    .map(text =>
      [text.props.children]
        .flat()
        .filter(part => typeof part === 'string')
        .join(''),
    )
    .filter(Boolean)

test.each<[QuotePriceLabelProps, string[]]>([
  [{priceType: 'RANGE', minPrice: 300, maxPrice: 1200}, ['$300 - $1,200']],
  [{priceType: 'RANGE', maxPrice: 1200}, ['$ - $1,200']],
  [{priceType: 'FIXED', price: 1234.5, priceInfo: '小時'}, ['$1,234.5', '/小時']],
  [{priceType: 'HOURLY', price: 0, priceInfo: ''}, ['$']],
  [{priceType: 'NMI', price: 5}, ['可商討']],
  [{priceType: 'toString', price: 5}, []],
])('the price %j reads %j', (props, texts) => {
  renderWithProviders(<QuotePriceLabel {...props} />)
  expect(shown()).toEqual(texts)
})

const minute = 60000
const day = 24 * 60 * minute
test.each<[number, string, string]>([
  [-5 * minute, '剛剛', 'zh-hk'],
  [59000, '剛剛', 'zh-hk'],
  [minute, '11:59', 'zh-hk'],
  [day - minute, '12:01', 'zh-hk'],
  [30 * day, '05月02日', 'zh-hk'],
  [30 * day, '02 May', 'en'],
  [31 * day, '1月前', 'zh-hk'],
  [364 * day, '11月前', 'zh-hk'],
  [365 * day, '1年前', 'zh-hk'],
])('%i ms ago reads %s', (ago, text, locale) => {
  jest.useFakeTimers({now: new Date('2025-06-01T12:00:00+08:00')})
  renderWithProviders(<ProjectTimeLabel createdTime={new Date(Date.now() - ago).toISOString()} locale={locale} />)
  expect(shown()).toEqual([text])
  jest.useRealTimers()
})

test.each<[string[] | undefined, string, string]>([
  [['TOCUSTOMER', 'REMOTE'], 'en', 'Travel to customer,Online or phone'],
  [['TOCUSTOMER', 'REMOTE'], 'en-sg', 'Travel to customer,Online or phone'],
  [['NEW_TYPE', 'REMOTE'], 'zh-hk', '遙距服務'],
  [undefined, 'en', ''],
])('service methods %j in %s read %p', (travelTypes, locale, text) => {
  renderWithProviders(<TravelType travelTypes={travelTypes} locale={locale} />)
  expect(shown().join('')).toBe(text)
})
