/** Cuts a text to at most `limit` UTF-16 code units, but never in the middle of an emoji or other character. */
export function cutText(text: string, limit: number): string {
  if (text.length <= limit) return text
  let end = limit
  while (end > 0 && isInsideCharacter(text, end)) end--
  return text.slice(0, end)
}

const joiner = 0x200d

function isInsideCharacter(text: string, index: number): boolean {
  const next = text.codePointAt(index) ?? 0
  if (isLowSurrogate(next)) return isHighSurrogate(text.charCodeAt(index - 1))
  return (
    text.charCodeAt(index - 1) === joiner ||
    extendsCharacter(next) ||
    (isFlagLetter(next) && flagLettersBefore(text, index) % 2 === 1)
  )
}

const isHighSurrogate = (unit: number) => unit >= 0xd800 && unit <= 0xdbff
const isLowSurrogate = (unit: number) => unit >= 0xdc00 && unit <= 0xdfff

/** Combining accents, joiners, keycap frames, variation selectors, skin tones and the tags of regional flags. */
const extendsCharacter = (point: number) =>
  (point >= 0x300 && point <= 0x36f) ||
  point === joiner ||
  point === 0x20e3 ||
  (point >= 0xfe00 && point <= 0xfe0f) ||
  (point >= 0x1f3fb && point <= 0x1f3ff) ||
  (point >= 0xe0020 && point <= 0xe007f)

const isFlagLetter = (point: number) => point >= 0x1f1e6 && point <= 0x1f1ff

function flagLettersBefore(text: string, index: number): number {
  let count = 0
  for (let i = index - 2; i >= 0 && isFlagLetter(text.codePointAt(i) ?? 0); i -= 2) count++
  return count
}
