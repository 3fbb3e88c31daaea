import {MAKER_WEB_HOST} from '@/buildSettings'
import {localeHelper} from './webLocales'

test('the language links of a web page begin with the page itself, followed by the others', () => {
  const links = localeHelper.generateHrefLang('en-SG', 'enterprise', ['zh-tw'])
  expect(links.map(({rel, hrefLang, href}) => `${rel} ${hrefLang} ${href.replace(MAKER_WEB_HOST, '')}`)).toEqual([
    'canonical en-SG /en-SG/enterprise',
    'alternate zh-HK /zh-hk/enterprise',
    'alternate en-HK /en/enterprise',
  ])
})
