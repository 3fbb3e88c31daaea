export type ProfileLanguage = 'zh-hk' | 'en'

const languageOf = (localeId: string): ProfileLanguage => (localeId.includes('en') ? 'en' : 'zh-hk')

/** Which version is translated into which: a lone version is never written over; else the app's language is the source. */
export function translationOf(existingLangs: readonly string[] | null | undefined, displayLocale: string) {
  const [only, another] = existingLangs ?? []
  const from = languageOf(only && !another ? only : displayLocale)
  return {from, to: from === 'en' ? 'zh-hk' : 'en'} as const
}
