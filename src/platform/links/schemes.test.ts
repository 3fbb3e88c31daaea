import {isSafeAddress, isWebAddress} from './schemes'

test.each([
  ['https://example.com/a', true],
  ['tel:+85291234567', true],
  ['whatsapp://send?phone=1', true],
  ['vakopro://jobs/1', true],
  ['javascript:alert(1)', false],
  ['JavaScript:alert(1)', false],
  [' \u0001java\tscr\nipt:alert(1)', false],
  ['data:text/html,<script>1</script>', false],
  ['file:///data/secret', false],
  ['content://contacts', false],
  ['blob:https://example.com/1', false],
  ['intent://x#Intent;scheme=http;end', false],
  ['about:blank', false],
  ['view-source:https://example.com', false],
  ['example.com/no-scheme', false],
  ['', false],
])('%j may be opened: %s', (address, isSafe) => {
  expect(isSafeAddress(address)).toBe(isSafe)
})

test('only http and https addresses are pages', () => {
  expect(['http://a', 'HTTPS://a', 'tel:1', 'httpx://a'].map(isWebAddress)).toEqual([true, true, false, false])
})
