export type ProfileLanguage = 'zh-hk' | 'en'

const languageOf = (localeId: string): ProfileLanguage => (localeId.includes('en') ? 'en' : 'zh-hk')

/**
 * Source and target of a translation. If there is only one version, it is the source, so that it is never overwritten.
 * Otherwise the source is the one in the app's language.
 */
export function translationOf(existingLangs: readonly string[] | null | undefined, displayLocale: string) {
  const [only, another] = existingLangs ?? []
  const from = languageOf(only && !another ? only : displayLocale)
  return {from, to: from === 'en' ? 'zh-hk' : 'en'} as const
}
