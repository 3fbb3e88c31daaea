import {checkHasSensitiveMessage} from './sensitiveText'

test.each([
  ['我的電話 9123 4567', true],
  ['電話91234567。', true],
  ['ref 123 4567', true],
  ['138 12345678', true],
  ['+85291234567', true],
  ['mail me: a.b@example.com', true],
  ['9123-4567', false],
  ['123456789', false],
  ['1234567890', false],
  ['A91234567', false],
  ['a@example.c', false],
  ['a@example.com1', false],
  ['９１２３４５６７', false],
  ['$1,200，星期六 10:30', false],
])('%s is sensitive: %s', (text, isSensitive) => {
  expect(checkHasSensitiveMessage(text)).toBe(isSensitive)
})
