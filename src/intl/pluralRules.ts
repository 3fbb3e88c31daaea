/**
 * The phones' script engine has no plural rules. The app needs them in English and Chinese only:
 * English tells one from many, Chinese does not.
 */
class PluralRules {
  private readonly isEnglish: boolean

  constructor(locales?: string | string[]) {
    this.isEnglish = String(locales ?? 'en').startsWith('en')
  }

  select(count: number) {
    return this.isEnglish && count === 1 ? 'one' : 'other'
  }
}

if (!('PluralRules' in Intl)) Object.assign(Intl, {PluralRules})
