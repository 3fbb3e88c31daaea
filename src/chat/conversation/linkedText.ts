import {safePage} from './media'

interface TextPart {
  text: string
  /** Where a press leads; plain text has none. */
  address?: string
}

// Chinese text runs on without a space behind an address, and full stops may follow one.
const pattern = new RegExp(
  [
    String.raw`(?<page>(?:https?:\/\/|www\.)[\w\-.~:/?#[\]@!$&'()*+,;=%]*[\w/#=&%])`,
    // Only from the start of a word: a long one without an "@" would else be read again from each of its letters.
    String.raw`(?<mail>(?<![\w.%+-])[\w.%+-]+@[\w-]+(?:\.[\w-]+)*\.[a-z]{2,})`,
    String.raw`(?<phone>(?<![\d$+-])(?:\+\d{1,3}[ -]?)?\d{4}[ -]?\d{4}(?![\d-]))`,
  ].join('|'),
  'gi',
)

/** Finds what can be pressed in a message: pages, e-mail addresses and phone numbers. */
export function partsOf(text: string): TextPart[] {
  const parts: TextPart[] = []
  let end = 0
  for (const match of text.matchAll(pattern)) {
    const {page, mail} = match.groups ?? {}
    const [found] = match
    const address = page ? safePage(page) : mail ? `mailto:${mail}` : `tel:${found.replace(/[ -]/g, '')}`
    if (match.index > end) parts.push({text: text.slice(end, match.index)})
    parts.push({text: found, address})
    end = match.index + found.length
  }
  if (end < text.length) parts.push({text: text.slice(end)})
  return parts
}
