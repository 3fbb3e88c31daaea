/** Stands in for the language model that translates and improves the texts of profiles. */
import {localized, ok, paramOf} from './kit'
import type {Envelope, UserCall} from './kit'
import type {Language, ProfileTexts} from './seeds/profiles'

/** Fakes a translation: puts a mark before each text. */
const translated = (value: unknown, mark: string): unknown => {
  if (Array.isArray(value)) return value.map(item => translated(item, mark))
  if (typeof value === 'string') return value && `${mark} ${value}`
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(
    Object.entries(value).map(([key, part]) => [key, key === 'price' ? part : translated(part, mark)]),
  )
}

/** Fakes the translation of an introduction, which is plain text or JSON. */
function translatedIntro(description: string, mark: string): string {
  try {
    return JSON.stringify(JSON.parse(description), (key, part: unknown) =>
      key === 'text' && part ? `${mark} ${String(part)}` : part,
    )
  } catch {
    return description && `${mark} ${description}`
  }
}

export function translatedTexts(source: ProfileTexts, target: Language): ProfileTexts {
  const mark = target === 'en' ? '[EN]' : '[中文]'
  const {description, descriptionFormat, ...texts} = source
  return {
    ...(translated(texts, mark) as ProfileTexts),
    description: description && translatedIntro(description, mark),
    descriptionFormat,
  }
}

const MAX_INTRODUCTION_LENGTH = 250

/** Translates an introduction, or writes a greeting before it. */
export function answerAi(call: UserCall): Envelope {
  const input = JSON.parse(paramOf(call, 'input') || '{}') as {content?: string; categoryLabel?: string}
  const content = input.content ?? ''
  if (call.body.action === 'translateProfile') return ok({output: translatedIntro(content, '[EN]')})
  // The texts inside the introduction's JSON.
  const [...pieces] = content.matchAll(/"text":"((?:[^"\\]|\\.)*)"/g)
  const written = pieces.map(([, piece]) => JSON.parse(`"${piece}"`) as string).join('')
  const greeting = localized(
    call,
    `你好！我提供專業的${input.categoryLabel ?? '服務'}。`,
    `Hello! I am a pro in ${input.categoryLabel ?? 'my field'}. `,
  )
  return ok({output: (greeting + written).slice(0, MAX_INTRODUCTION_LENGTH)})
}
