import {translationOf} from './translation'

test.each([
  [['zh-hk', 'en'], 'en', 'en'],
  [['zh-hk', 'en'], 'zh-tw', 'zh-hk'],
  [['zh-hk'], 'en', 'zh-hk'],
  [['en'], 'zh-hk', 'en'],
  [undefined, 'en-sg', 'en'],
])('with the versions %j and the app in %s, a translation starts from %s', (existing, display, from) => {
  expect(translationOf(existing, display)).toEqual({from, to: from === 'en' ? 'zh-hk' : 'en'})
})
