import {requireSession, ok, refuse, localized, paramOf, queryValues} from '../kit'
import type {Routes, UserCall} from '../kit'
import {pictureAt} from '../pictures'
import {languageOf, rateOf, reviewIn} from '../profiles'
import type {StoredReview} from '../seeds/reviews'

const profileOf = ({world, user, params}: UserCall) => {
  const profile = world.data.profiles.byId[params.id ?? '']
  return profile?.ownerId === user.userId ? profile : undefined
}

/** Every day from the first to the last, both included. */
const daysBetween = (first: string, last: string): string[] => {
  const days: string[] = []
  for (
    const day = new Date(`${first}T12:00:00Z`);
    day <= new Date(`${last}T12:00:00Z`) && days.length < 500;
    day.setUTCDate(day.getUTCDate() + 1)
  ) {
    days.push(day.toISOString().slice(0, 10))
  }
  return days
}

const sorts: Record<string, (a: StoredReview, b: StoredReview) => number> = {
  newest: (a, b) => b.created.localeCompare(a.created),
  highest: (a, b) => b.rate - a.rate,
  lowest: (a, b) => a.rate - b.rate,
}

const reviewFilter = (call: UserCall) => {
  const [categories, images, ranges] = ['categories', 'reviewImages', 'reviewRanges'].map(name =>
    queryValues(call, name),
  )
  return (review: StoredReview) =>
    (!categories?.length || categories.includes(review.categoryLabel.en)) &&
    (!images?.length || Boolean(review.reviewImages?.length)) &&
    (!ranges?.length || ranges.includes(String(review.rate)))
}

/** The average of each sub-rating, in the order of the first review that has any. */
const averageSubRates = (reviews: readonly StoredReview[], language: 'zh' | 'en') =>
  (reviews.find(({subRates}) => subRates.length)?.subRates ?? []).map(({name}) => {
    const rates = reviews.flatMap(({subRates}) =>
      subRates.filter(subRate => subRate.name.en === name.en).map(({rate}) => rate),
    )
    return {
      name: name[language],
      rate: Math.round((rates.reduce((sum, rate) => sum + rate, 0) / rates.length) * 10) / 10,
    }
  })

/** Media, reviews and available days for the public page of a profile. */
export const proPageRoutes: Routes = {
  // The default picture of profiles without one.
  'GET /images/pro/:file': () => ({
    status: 200,
    headers: {'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=86400'},
    body: pictureAt('/pictures/banner/harbour.svg'),
  }),

  ...requireSession({
    'GET /api/supplier/media/:id': call => ok(profileOf(call)?.medias ?? []),

    // All pros are available from Monday to Friday.
    'GET /api/profile/:id/available/days': call =>
      ok({
        days: daysBetween(paramOf(call, 'startDay'), paramOf(call, 'endDay')).map(day => ({
          day,
          available: new Date(`${day}T12:00:00Z`).getUTCDay() % 6 !== 0,
        })),
      }),

    'GET /api/review/:id': call => {
      const all = call.world.data.profiles.reviews[call.params.id ?? ''] ?? []
      const language = languageOf(call.locale)
      const found = all.filter(reviewFilter(call)).sort(sorts[paramOf(call, 'sort')] ?? (() => 0))
      const offset = Number(paramOf(call, 'offset')) || 0
      const limit = Number(paramOf(call, 'limit')) || 10
      return ok({
        reviews: found.slice(offset, offset + limit).map(review => reviewIn(review, language)),
        rate: rateOf(all),
        reviewTimes: all.length,
        totalCount: found.length,
        offset,
        subRates: averageSubRates(all, language),
        occupation: 'O_ACA',
      })
    },

    'GET /api/store/:id/review/filter': call => {
      if (!profileOf(call)) return refuse('00404', localized(call, '找不到此檔案。', 'No such profile.'))
      const option = (value: string, chinese: string, english: string) => ({
        value,
        label: localized(call, chinese, english),
      })
      const reviews = call.world.data.profiles.reviews[call.params.id ?? ''] ?? []
      const categories = new Map(reviews.map(({categoryLabel}) => [categoryLabel.en, categoryLabel]))
      return ok({
        sort: [
          option('recom', '推薦', 'Recommended'),
          option('newest', '最新', 'Newest'),
          option('highest', '最高評分', 'Highest rating'),
          option('distance', '距離', 'Distance'),
        ],
        categories: [...categories].map(([value, {zh, en}]) => option(value, zh, en)),
        reviewImages: [option('with', '附有相片', 'With photos')],
        reviewRanges: [option('5', '5 星', '5 stars'), option('4', '4 星', '4 stars')],
      })
    },
  }),
}
