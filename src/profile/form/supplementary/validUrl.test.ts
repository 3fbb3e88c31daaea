import {validUrl} from './validUrl'

test.each([
  ['', true],
  [undefined, true],
  ['https://a.hk', true],
  ['https://shop.a.hk:8443/@me?x=1', true],
  ['HTTPS://a.hk', false],
  ['https://公司.香港', true],
  ['http://a.hk', false],
  ['a.hk', false],
  ['https://', false],
  ['https:// a.hk', false],
  ['javascript:"https://a.hk"', false],
  ['https://a.hk and more', false],
])('%j is accepted as a link: %s', (address, isValid) => {
  expect(validUrl(address) === undefined).toBe(isValid)
})
