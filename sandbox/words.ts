import {isChinese} from './kit'
import type {LocaleId} from './kit'

/** A text of the seeds in both languages; replies carry the one that the app asks for. */
export interface Words {
  zh: string
  en: string
}

export const words = (zh: string, en: string): Words => ({zh, en})

const isWords = (value: object): value is Words => 'zh' in value && 'en' in value && Object.keys(value).length === 2

/** The same record with every `Words` in it turned into the text of one language. */
type Spoken<Value> = Value extends Words
  ? string
  : Value extends readonly (infer Item)[]
    ? Spoken<Item>[]
    : Value extends object
      ? {[Key in keyof Value]: Spoken<Value[Key]>}
      : Value

export function speak<Value>(value: Value, locale: LocaleId): Spoken<Value> {
  const turn = (part: unknown): unknown => {
    if (Array.isArray(part)) return part.map(turn)
    if (part === null || typeof part !== 'object') return part
    if (isWords(part)) return isChinese(locale) ? part.zh : part.en
    return Object.fromEntries(Object.entries(part).map(([key, inner]) => [key, turn(inner)]))
  }
  return turn(value) as Spoken<Value>
}
