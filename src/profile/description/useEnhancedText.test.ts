import {truncateText} from './useEnhancedText'

const opening =
  '你好！我是樂怡，教授中學數學九年，曾任職津貼中學。每個學生都可以學好數學，只是需要合適的方法和多一點耐性。'

test.each([
  ['not at all if it fits', opening, 250, opening],
  [
    'after the last complete sentence',
    `${opening}歡迎查詢「試堂」！謝謝。`,
    opening.length + 11,
    `${opening}歡迎查詢「試堂」！`,
  ],
  [
    'not at the decimal point of an English price',
    `${'I teach maths. '.repeat(5)}From $1.5 an hour.`,
    84,
    'I teach maths. '.repeat(5).trim(),
  ],
  ['in mid-sentence if too little would be left', `你好！${'教'.repeat(80)}`, 60, `你好！${'教'.repeat(57)}`],
  ['before an emoji, not through it', `${'教'.repeat(59)}👍${'教'.repeat(9)}`, 60, '教'.repeat(59)],
])('an introduction from the AI is cut to the length limit: %s', (_, text, limit, result) => {
  expect(truncateText(text, limit)).toBe(result)
})
