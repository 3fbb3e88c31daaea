import {
  type Validator,
  checkConfirmPassword,
  checkPrice,
  chineseCharacterOnly,
  composeValidators,
  englishCharacterOnly,
  minLength,
  minUploadImg,
  onlyNumber,
  required,
  requiredText,
  simpleArrayRequired,
  validEmail,
  validHKID,
} from './validators'

const long = 'a'.repeat(65)

test.each<[name: string, validate: Validator, good: unknown[], bad: unknown[]]>([
  ['required', required, ['a', ' ', 1, []], ['', 0, false, undefined, null]],
  ['requiredText', requiredText, ['a', ' 樂怡 '], ['', ' ', '\n', undefined]],
  ['simpleArrayRequired', simpleArrayRequired, [['a']], [[], 'a', undefined]],
  ['minUploadImg', minUploadImg(2), [[1, 2]], [[1], undefined]],
  ['minLength', minLength(6), ['123456', '搬屋搬屋搬屋'], ['12345', '', 1234567]],
  [
    'validEmail',
    validEmail,
    ['mary@example.com', 'mary.ann+jobs@mail.example.com.hk', 'm@xn--55qx5d.xn--j6w193g', 'a@陳大文.香港'],
    [
      '',
      'abc',
      'a@b',
      'a b@example.com',
      'a..b@example.com',
      '.a@example.com',
      'a@-example.com',
      'a@example.c0',
      'a@127.0.0.1',
      `${long}@example.com`,
      5,
    ],
  ],
  [
    'validHKID',
    validHKID,
    ['', undefined, 'A1234567'],
    ['A123456', 'a1234567', 'AB123456', 'A123456(7)', 'A1234567\n'],
  ],
  [
    'chineseCharacterOnly',
    chineseCharacterOnly,
    ['', '陳大文', '𠀀𪛖', '陳𠮷'],
    ['陳 大文', '陳，', 'Chan', '鿿', '\ud840'],
  ],
  ['englishCharacterOnly', englishCharacterOnly, ['', 'Mary Ann'], ['Mary-Ann', 'Ann2']],
  ['onlyNumber', onlyNumber, ['5', '1,000', '1,2,3', 7], ['', '1.5', '-1', ',1', '1,', '1,,2']],
  ['checkPrice', checkPrice, ['100', '0.5', 100], ['', '0', '-5', '1.2.3', 'abc', '5 dollars', undefined]],
])('%s accepts valid values and rejects all others', (_, validate, good, bad) => {
  expect(good.filter(value => validate(value))).toEqual([])
  expect(bad.filter(value => !validate(value))).toEqual([])
})

test('the password confirmation is checked only once there is a password', () => {
  const same = checkConfirmPassword('password', 'differs')
  expect(same('x', {password: ''})).toBeUndefined()
  expect(same('Secret1', {password: 'Secret1'})).toBeUndefined()
  expect(same('', {password: 'Secret1'})).toBe('differs')
  expect(same('secret1', {password: 'Secret1'})).toBe('differs')
})

test('composed validators return the error of the first one that fails', () => {
  const email = composeValidators(required, validEmail)
  expect(email('')).toBe(required(''))
  expect(email('abc')).toBe(validEmail('abc'))
  expect(email('mary@example.com')).toBeUndefined()
})
