import {choiceOfDevice, localeFor} from './languageChoice'

test.each([
  ['zh-Hant-TW', 'TW', 'zh', 'zh-tw'],
  ['en_US', 'HK', 'en', 'en'],
  ['zh_HK', 'HK', 'zh', 'zh-hk'],
  ['en-SG', 'SG', 'en', 'en-sg'],
])(
  'for a phone in the language %s, the form starts with region %s and language "%s", which stand for the locale %s',
  (language, region, locale, result) => {
    const choice = choiceOfDevice(language)
    expect(choice).toEqual({region, locale})
    expect(localeFor(choice)).toBe(result)
  },
)

test('an unknown region falls back to English or Hong Kong Chinese', () => {
  expect(localeFor({region: 'JP', locale: 'en'})).toBe('en')
  expect(localeFor({region: 'JP', locale: 'zh'})).toBe('zh-hk')
})
