import {englishOnly, validateCardNumber} from './validators'

test.each([
  ['12345678', false],
  ['123456789', true],
  ['123456789012', true],
  ['1234567890123', false],
  ['123 456_789', true],
  ['123-456789-833', true],
  ['123-45678', false],
  ['12345678a', false],
  ['１２３４５６７８９', false],
  ['', false],
  [undefined, false],
])('the account number %j is valid: %s', (number, isValid) => {
  expect(validateCardNumber(number) === undefined).toBe(isValid)
})

test.each([
  ['CHAN TAI MAN', true],
  ['', true],
  ['陳大文', false],
  ["O'Neil", false],
  ['Chan Tai-man', false],
])('the account holder %j is valid: %s', (name, isValid) => {
  expect(englishOnly(name) === undefined).toBe(isValid)
})
