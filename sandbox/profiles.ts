import {hongKongDistricts, taiwanAreas} from '../src/intl/districts/data'
import type {SupplierItem, SupplierProfile} from '../src/profile/requests'
import {now} from './clock'
import type {LocaleId, World} from './kit'
import {categoryName} from './seeds/leads'
import type {InLanguages, Language, StoredProfile} from './seeds/profiles'
import type {StoredReview} from './seeds/reviews'

export const languageOf = (locale: string): Language => (locale.includes('en') ? 'en' : 'zh')
const otherLanguage = (language: Language): Language => (language === 'en' ? 'zh' : 'en')

/** The text in this language, or in the other one if it was never written in this one. */
export const textIn = <Value>(texts: InLanguages<Value>, language: Language): Value | undefined =>
  texts[language] ?? texts[otherLanguage(language)]

const districtName = (id: number, language: Language): string => {
  const names = hongKongDistricts[id]
  if (names) return names[language === 'en' ? 1 : 0]
  for (const {name, firstId, subAreas, id: area} of taiwanAreas) {
    const label = area === id ? name : subAreas.split(' ')[id - firstId]
    if (label) return label
  }
  return String(id)
}

const units: Record<string, Record<Language, string>> = {
  CLASS: {zh: '堂', en: 'Class'},
  FEET: {zh: '呎', en: 'Feet'},
  TIME: {zh: '次', en: 'Time'},
  HOUR: {zh: '小時', en: 'Hour'},
  DAY: {zh: '日', en: 'Day'},
  WEEK: {zh: '週', en: 'Week'},
}
export const isUnit = (code: string): boolean => Object.hasOwn(units, code)

const itemIn = (
  {id, subject, description, price, unit, unitLabel}: StoredProfile['items'][number],
  language: Language,
): SupplierItem => ({
  id,
  subject: textIn(subject, language) ?? '',
  description: textIn(description, language) ?? '',
  priceType: price === undefined ? 'NMI' : 'FIXED',
  price,
  unit:
    unit === undefined
      ? undefined
      : {value: unit, label: units[unit]?.[language] ?? textIn(unitLabel ?? {}, language) ?? ''},
})

/** Average rating out of 5, to one decimal. */
export const rateOf = (reviews: readonly StoredReview[]): number =>
  reviews.length ? Math.round((reviews.reduce((sum, {rate}) => sum + rate, 0) / reviews.length) * 10) / 10 : 0

export const reviewIn = (
  {subRates, dealTitle, categoryLabel, review, reviewerName, ...rest}: StoredReview,
  language: Language,
) => ({
  ...rest,
  reviewerName: reviewerName[language],
  dealTitle: dealTitle?.[language] ?? '',
  categoryLabel: categoryLabel[language],
  review: review[language],
  ...Object.fromEntries(
    subRates.flatMap(({name, rate}, index) => [
      [`subRateName${index + 1}`, name[language]],
      [`subRate${index + 1}`, rate],
    ]),
  ),
})

const hasReadTerms = (world: World, profileId: string): boolean =>
  world.data.core.appEvents.some(
    ({code, data}) => code === 'readtc' && String((data as {profileId?: unknown} | undefined)?.profileId) === profileId,
  )

/** A profile in one language, as the app receives it. */
export function profileIn(world: World, profile: StoredProfile, locale: LocaleId | string): SupplierProfile {
  const language = languageOf(locale)
  const {ownerId, licenses, items, texts, hiredTimes, medals, ...facts} = profile
  const reviews = world.data.profiles.reviews[profile.id] ?? []
  const owner = Object.values(world.data.accounts.users).find(({userId}) => userId === ownerId)
  return {
    ...facts,
    ...textIn(texts, language),
    name: owner?.fullname,
    readProListingTC: profile.readProListingTC || hasReadTerms(world, profile.id),
    existingLangs: [...(texts.zh ? ['zh-hk'] : []), ...(texts.en ? ['en'] : [])],
    cateogryLabels: profile.categories.map(
      code => world.data.reference.categoryLabels[code] ?? categoryName(code)[language],
    ),
    businessYears: profile.openYear ? new Date(now()).getFullYear() - Number(profile.openYear) : undefined,
    districtNames: profile.districts.map(id => districtName(id, language)),
    serviceDistrictNames: profile.serviceDistricts.map(id => districtName(id, language)),
    profileLicenses: licenses.map(({licenseName, ...license}) => ({
      ...license,
      licenseName: textIn(licenseName, language) ?? '',
    })),
    supplierItems: items.map(item => itemIn(item, language)),
    medals: medals?.map(({code, name}) => ({code, name: name[language]})),
    hiredTimes,
    totalHiredTimes: hiredTimes,
    reviews: reviews.slice(0, 3).map(review => reviewIn(review, language)),
    rate: rateOf(reviews),
    reviewTimes: reviews.length,
    totalReviews: reviews.length,
  }
}
