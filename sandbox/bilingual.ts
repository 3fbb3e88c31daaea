import {isChinese} from './kit'
import type {LocaleId} from './kit'

/** A text in both languages; replies contain it in the language of the request. */
export interface BilingualText {
  zh: string
  en: string
}

export const bilingual = (zh: string, en: string): BilingualText => ({zh, en})

const isBilingual = (value: object): value is BilingualText =>
  'zh' in value && 'en' in value && Object.keys(value).length === 2

/** The same value with every `BilingualText` in it replaced by its text in one language. */
type Localized<Value> = Value extends BilingualText
  ? string
  : Value extends readonly (infer Item)[]
    ? Localized<Item>[]
    : Value extends object
      ? {[Key in keyof Value]: Localized<Value[Key]>}
      : Value

export function localize<Value>(value: Value, locale: LocaleId): Localized<Value> {
  const localizePart = (part: unknown): unknown => {
    if (Array.isArray(part)) return part.map(localizePart)
    if (part === null || typeof part !== 'object') return part
    if (isBilingual(part)) return isChinese(locale) ? part.zh : part.en
    return Object.fromEntries(Object.entries(part).map(([key, inner]) => [key, localizePart(inner)]))
  }
  return localizePart(value) as Localized<Value>
}
