import {randomUUID} from 'node:crypto'
import type {PromotionPlanEntry, ProMedia, TravelType} from '../../src/profile/requests'
import {requireSession, ok, refuse, localized, paramOf} from '../kit'
import type {Envelope, Handler, Routes, UserCall} from '../kit'
import {answerAi, translatedTexts} from '../languageModel'
import {listOf, stringOf} from '../prices'
import {isUnit, languageOf, profileIn, textIn} from '../profiles'
import {needsContract} from '../seeds/profiles'
import type {Language, ProfileTexts, StoredItem, StoredLicense, StoredProfile} from '../seeds/profiles'
import {changeAccount} from '../sessions'

const MAX_LICENSES = 3
const MAX_MEDIAS = 30

const noProfile = (call: UserCall) => refuse('00080', localized(call, '找不到此檔案。', 'No such profile.'))

const ownProfiles = ({world, user}: UserCall): StoredProfile[] =>
  Object.values(world.data.profiles.byId).filter(({ownerId}) => ownerId === user.userId)

/** The language version that a call is about: the one it names, else the app's language. */
const profileLocaleOf = (call: UserCall): string =>
  stringOf(call.body.localeId) || paramOf(call, 'localeId') || call.locale

/** Wraps a handler that needs one of the pro's profiles. */
const forProfile =
  (answer: (profile: StoredProfile, call: UserCall) => Envelope, idOf = (call: UserCall) => call.params.id ?? '') =>
  (call: UserCall): Envelope => {
    const id = idOf(call)
    const profile = ownProfiles(call).find(candidate => candidate.id === id)
    return profile ? answer(profile, call) : noProfile(call)
  }
const namedInBody = (field: string) => (call: UserCall) => String(call.body[field] ?? '')

/** The profile's texts in one language, to be changed; created if missing. */
const textsOf = (profile: StoredProfile, language: Language): ProfileTexts => (profile.texts[language] ??= {})

const licensesOf = (value: unknown, stored: readonly StoredLicense[], language: Language): StoredLicense[] =>
  (Array.isArray(value) ? value : []).slice(0, MAX_LICENSES).map((license: Record<string, unknown>) => ({
    id: String(license.id ?? randomUUID()),
    attachments: listOf(license.attachments),
    licenseName: {...stored.find(({id}) => id === license.id)?.licenseName, [language]: stringOf(license.licenseName)},
  }))

/** Applies the fields listed in `fields`; a listed field without a value is cleared. */
function applyFields(profile: StoredProfile, {body}: UserCall, language: Language): void {
  const texts = textsOf(profile, language)
  const numbers = (value: unknown) => listOf(value).map(Number)
  const setters: Record<string, (value: unknown) => void> = {
    categories: value => {
      profile.categories = listOf(value)
      profile.needProListingContract = needsContract(profile.categories[0])
    },
    profileName: value => (texts.profileName = stringOf(value)),
    description: value => {
      texts.description = stringOf(value)
      texts.descriptionFormat = body.descriptionFormat === 'JSON' ? 'JSON' : 'TEXT'
    },
    serviceDetail: value => (texts.serviceDetail = listOf(value)),
    address: value => (texts.address = stringOf(value)),
    openTime: value => (texts.openTime = stringOf(value)),
    promotionPlan: value => (texts.promotionPlan = Array.isArray(value) ? (value as PromotionPlanEntry[]) : []),
    openYear: value => (profile.openYear = value ? String(value) : undefined),
    logoUrl: value => (profile.logoUrl = stringOf(value)),
    website: value => (profile.website = stringOf(value)),
    fbUrl: value => (profile.fbUrl = stringOf(value)),
    instagramUrl: value => (profile.instagramUrl = stringOf(value)),
    linkedinUrl: value => (profile.linkedinUrl = stringOf(value)),
    districts: value => (profile.districts = numbers(value)),
    serviceDistricts: value => (profile.serviceDistricts = numbers(value)),
    travelTypes: value => (profile.travelTypes = listOf(value) as TravelType[]),
    profileLicenses: value => (profile.licenses = licensesOf(value, profile.licenses, language)),
  }
  for (const field of listOf(body.fields)) if (Object.hasOwn(setters, field)) setters[field]?.(body[field])
}

const saveContent = forProfile((profile, call) => {
  applyFields(profile, call, languageOf(profileLocaleOf(call)))
  return ok()
})

function create(call: UserCall): Envelope {
  const {world, user, body} = call
  if (!listOf(body.categories).length)
    return refuse('00081', localized(call, '請選擇服務。', 'Please choose a service.'))
  const profiles = world.data.profiles
  const copiedProfile = ownProfiles(call).find(({id}) => id === String(body.copyFromProfile ?? ''))
  const language = languageOf(profileLocaleOf(call))
  const profile: StoredProfile = {
    id: `P${100 + world.nextId('profile')}`,
    ownerId: user.userId,
    status: 'DRAFT',
    needProListingContract: false,
    readProListingTC: false,
    categories: [],
    travelTypes: [],
    districts: [],
    serviceDistricts: [],
    medias: [],
    licenses: [],
    items: [],
    texts: {[language]: {profileName: copiedProfile && textIn(copiedProfile.texts, language)?.profileName}},
  }
  applyFields(profile, call, language)
  profiles.byId = {[profile.id]: profile, ...profiles.byId}
  // From now on the app starts with its tabs, where the draft is, instead of the instructions for a first profile.
  user.firstTimeLogin = false
  return ok(profileIn(world, profile, profileLocaleOf(call)))
}

const setStatus = (status: 'ON' | 'OFF') =>
  forProfile((profile, {user}) => {
    profile.status = status
    changeAccount(user, {hasUserSetupProfile: true})
    return ok()
  }, namedInBody('id'))

/** The profile with the licence or price item that the path names. */
const holderOf = (call: UserCall, list: 'licenses' | 'items'): StoredProfile | undefined =>
  ownProfiles(call).find(profile => profile[list].some(({id}) => id === call.params.id))

const saveLicense = forProfile((profile, call) => {
  const {body} = call
  if (body.mode === 'reorder') {
    const ids = listOf(body.ids)
    const positionOf = ({id}: StoredLicense) => (ids.includes(id) ? ids.indexOf(id) : ids.length)
    profile.licenses.sort((a, b) => positionOf(a) - positionOf(b))
    return ok()
  }
  if (profile.licenses.length >= MAX_LICENSES) {
    return refuse('00082', localized(call, '最多可上載 3 張證書。', 'At most 3 certificates.'))
  }
  profile.licenses.push({
    id: randomUUID(),
    attachments: listOf(body.attachments),
    licenseName: {[languageOf(profileLocaleOf(call))]: stringOf(body.licenseName)},
  })
  return ok()
})

const itemValues = (call: UserCall, stored?: StoredItem): Omit<StoredItem, 'id'> => {
  const {body} = call
  const language = languageOf(profileLocaleOf(call))
  const unit = stringOf(body.unit)
  const isPriced = typeof body.price === 'number'
  return {
    subject: {...stored?.subject, [language]: stringOf(body.subject)},
    description: {...stored?.description, [language]: stringOf(body.description)},
    price: isPriced ? Number(body.price) : undefined,
    unit: isPriced && unit ? (isUnit(unit) ? unit : 'OTHER') : undefined,
    unitLabel: isPriced && unit && !isUnit(unit) ? {...stored?.unitLabel, [language]: unit} : undefined,
  }
}

const translate = forProfile((profile, call) => {
  const target = languageOf(paramOf(call, 'targetLocaleId'))
  const source = profile.texts[target === 'en' ? 'zh' : 'en'] ?? profile.texts[target] ?? {}
  profile.texts[target] = translatedTexts(source, target)
  return ok()
})

const terms: Handler = call => {
  const isListing = paramOf(call, 'type') === 'productListing'
  const count = isListing ? 9 : 6
  const clause = (number: number) => ({
    title: localized(
      call,
      `${number}. ${isListing ? '檔案上架' : '報價服務'}條款`,
      `${number}. Terms of ${isListing ? 'listing' : 'quoting'}`,
    ),
    content: localized(
      call,
      '專家須確保檔案內容真實、準確，並擁有所上載相片、影片及文件的使用權。平台可在通知專家後移除不符合指引的內容。如有更改，平台會於生效前十四日通知。',
      'Whatever you publish must be true and yours to use: texts, photos, videos and papers. We may take down what breaks our guidelines after telling you. Changes are announced fourteen days before they hold.',
    ),
  })
  return ok({tnc: Array.from({length: count}, (_, index) => clause(index + 1))})
}

export const profilesRoutes: Routes = {
  'GET /prismic/dashboard/product-contract': terms,

  ...requireSession({
    'GET /api/profile': call =>
      ok(ownProfiles(call).map(profile => profileIn(call.world, profile, profileLocaleOf(call)))),
    'GET /api/profile/:id': forProfile((profile, call) => ok(profileIn(call.world, profile, profileLocaleOf(call)))),
    'POST /api/profile': call =>
      call.body.id === undefined ? create(call) : saveContent({...call, params: {id: String(call.body.id)}}),
    'POST /api/profile/:id/content': saveContent,

    'POST /api/profile/on': setStatus('ON'),
    'POST /api/profile/off': setStatus('OFF'),
    'POST /api/profile/submitReview': forProfile((profile, {user}) => {
      profile.status = 'READY_REVIEW'
      changeAccount(user, {hasUserSetupProfile: true})
      return ok()
    }, namedInBody('id')),
    'POST /api/profile/:id/contract/apply': forProfile((profile, {body}) => {
      profile.prolistingContract = {tier: stringOf(body.tier)}
      return ok()
    }),
    'POST /api/profile/:id/delete': forProfile((profile, {world}) => {
      delete world.data.profiles.byId[profile.id]
      return ok()
    }),
    'POST /api/profile/:id/translate': translate,

    'POST /api/profile/:id/license': saveLicense,
    'POST /api/profile/license/:id': call => {
      const license = holderOf(call, 'licenses')?.licenses.find(({id}) => id === call.params.id)
      if (!license) return noProfile(call)
      license.licenseName[languageOf(profileLocaleOf(call))] = stringOf(call.body.licenseName)
      license.attachments = listOf(call.body.attachments)
      return ok()
    },
    'POST /api/profile/license/:id/delete': call => {
      const profile = holderOf(call, 'licenses')
      if (!profile) return noProfile(call)
      profile.licenses = profile.licenses.filter(({id}) => id !== call.params.id)
      return ok()
    },

    'POST /api/profile/:id/item': forProfile((profile, call) => {
      profile.items.push({id: randomUUID(), ...itemValues(call)})
      return ok()
    }),
    'POST /api/profile/item/:id': call => {
      const profile = holderOf(call, 'items')
      if (!profile) return noProfile(call)
      profile.items =
        call.body.action === 'D'
          ? profile.items.filter(({id}) => id !== call.params.id)
          : profile.items.map(item => (item.id === call.params.id ? {id: item.id, ...itemValues(call, item)} : item))
      return ok()
    },

    'POST /api/profile/media': forProfile((profile, call) => {
      const medias = Array.isArray(call.body.medias) ? (call.body.medias as ProMedia[]) : []
      if (medias.length > MAX_MEDIAS)
        return refuse('00083', localized(call, '最多可上載 30 個檔案。', 'At most 30 photos and videos.'))
      // The app gives new media temporary ids, which are replaced here.
      profile.medias = medias.map(media =>
        profile.medias.some(({id}) => id === media.id) ? media : {...media, id: randomUUID()},
      )
      return ok()
    }, namedInBody('profileId')),

    'POST /api/ai/simple': answerAi,
  }),
}
