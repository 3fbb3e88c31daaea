/**
 * Polyfill for Hermes, the phones' JavaScript engine, which lacks `Intl.PluralRules`. It covers the app's languages:
 * English has a singular and a plural, Chinese has only one form.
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
