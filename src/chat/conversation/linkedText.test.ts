import {splitLinks} from './linkedText'

test.each([
  ['睇 https://example.com/a?b=1。多謝', ['https://example.com/a?b=1']],
  ['www.example.com, ok', ['https://www.example.com']],
  ['http://example.com/a', ['https://example.com/a']],
  ['寫去a.b@example.com啦', ['mailto:a.b@example.com']],
  ['打+852 9123 4567或9123-4567', ['tel:+85291234567', 'tel:91234567']],
  ['$1200 2026-03-04 訂單 20260304123456', []],
  ['javascript:alert(1)', []],
])('"%s" contains the links %j', (text, addresses) => {
  const parts = splitLinks(text)
  expect(parts.flatMap(({address}) => address ?? [])).toEqual(addresses)
  expect(parts.map(part => part.text).join('')).toBe(text)
})

test('a message with one extremely long word is parsed without blocking the screen', () => {
  const text = 'a'.repeat(1_000_000)
  expect(splitLinks(text)).toEqual([{text}])
})
