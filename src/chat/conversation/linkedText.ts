import {safePage} from './media'

interface TextPart {
  text: string
  /** The URL that a press opens; plain text has none. */
  address?: string
}

// Chinese text may follow a link without a space, and so may a full stop: neither belongs to the link.
const linkPattern = new RegExp(
  [
    String.raw`(?<page>(?:https?:\/\/|www\.)[\w\-.~:/?#[\]@!$&'()*+,;=%]*[\w/#=&%])`,
    // Matches only from the start of a word: otherwise a long word without an "@" is scanned again from each letter.
    String.raw`(?<mail>(?<![\w.%+-])[\w.%+-]+@[\w-]+(?:\.[\w-]+)*\.[a-z]{2,})`,
    String.raw`(?<phone>(?<![\d$+-])(?:\+\d{1,3}[ -]?)?\d{4}[ -]?\d{4}(?![\d-]))`,
  ].join('|'),
  'gi',
)

/** Splits a message into plain text and links: web pages, e-mail addresses and phone numbers. */
export function splitLinks(text: string): TextPart[] {
  const parts: TextPart[] = []
  let end = 0
  for (const match of text.matchAll(linkPattern)) {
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
