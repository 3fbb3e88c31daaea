import {translationOf} from './translation'

test.each([
  [['zh-hk', 'en'], 'en', 'en'],
  [['zh-hk', 'en'], 'zh-tw', 'zh-hk'],
  [['zh-hk'], 'en', 'zh-hk'],
  [['en'], 'zh-hk', 'en'],
  [undefined, 'en-sg', 'en'],
])('of %j in an app in %s the source is %s', (existing, display, from) => {
  expect(translationOf(existing, display)).toEqual({from, to: from === 'en' ? 'zh-hk' : 'en'})
})
