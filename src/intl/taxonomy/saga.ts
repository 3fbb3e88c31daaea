import type {Channel, SagaIterator} from 'redux-saga'
import {actionChannel, call, put, select, take, takeLatest} from 'redux-saga/effects'
import {BugReporter, fetchManually, guard} from '@/core'
import type {Action, ReplyEnvelope} from '@/core'
import {storage} from '@/platform/storage'
import {getLocale} from '../slice'
import type {LocaleId} from '../types'
import {FETCH_SUBVERTICALS, FETCH_SUBVERTICALS_VERSION, fetchSubverticals, setupSubvertical} from './actions'
import {loadBuiltInSubverticals} from './builtIn'
import {mapOccupation, withAllBranches} from './mapOccupation'
import type {Subvertical} from './types'

interface Outcome<Data> {
  response?: ReplyEnvelope<Data>
  error?: Action['error']
}

interface Cached {
  /** 0 if no valid version is stored on the device. */
  version: number
  subverticals?: Subvertical[]
}

const versionKey = (locale: LocaleId) => `${locale}.subvertical.version`
const listKey = (locale: LocaleId) => `${locale}.subvertical`

/** An empty list counts as missing, since no service could be chosen from it. */
const listIn = (sent: unknown) => (Array.isArray(sent) && sent.length > 0 ? withAllBranches(sent) : undefined)

async function readCache(locale: LocaleId): Promise<Cached> {
  let version = 0
  try {
    version = Number(await storage.get(versionKey(locale))) || 0
    return {version, subverticals: listIn(JSON.parse((await storage.get(listKey(locale))) ?? 'null'))}
  } catch {
    // An unreadable cache counts as missing. The built-in list is used until the next download.
    return {version}
  }
}

/** Stores the version last: if storing the list fails, the old list must not get the new version. */
async function writeCache(locale: LocaleId, version: number, subverticals: Subvertical[]) {
  await storage.set(listKey(locale), JSON.stringify(subverticals))
  await storage.set(versionKey(locale), String(version))
}

/** Shows the list cached on the device, or else the one that came with the app. */
function* showLocalList(locale: LocaleId, {version, subverticals: cachedList}: Cached): SagaIterator<void> {
  const isCacheValid = version > 0 && cachedList !== undefined
  const subverticals: Subvertical[] = isCacheValid ? cachedList : yield call(loadBuiltInSubverticals, locale)
  yield put(setupSubvertical(locale, isCacheValid ? version : 0, subverticals, mapOccupation(subverticals)))
  // Without a stored version, the next check downloads the list.
  if (version > 0 && !isCacheValid) yield call(storage.remove, versionKey(locale))
}

function* checkVersion(): SagaIterator<void> {
  const {response, error}: Outcome<number> = yield call(fetchManually, 'get', '/api/category/subverticals/version')
  if (error) {
    yield put({type: FETCH_SUBVERTICALS_VERSION.FAILURE, error})
    return
  }
  const locale: LocaleId = yield select(getLocale)
  const cached: Cached = yield call(readCache, locale)
  const latest = Number(response?.data)

  yield put({type: FETCH_SUBVERTICALS_VERSION.SUCCESS, result: response})
  if (latest > cached.version) yield put(fetchSubverticals(locale, latest))
  else yield call(showLocalList, locale, cached)
}

function* isCurrentLocale(locale: LocaleId): SagaIterator<boolean> {
  return locale === (yield select(getLocale))
}

function* downloadList(locale: LocaleId, version: number): SagaIterator<void> {
  const {response, error}: Outcome<Subvertical[]> = yield call(fetchManually, 'get', '/api/category/subverticals', {
    params: {businessLabel: 'PPL', locale, localeId: locale},
  })
  if (error) {
    yield put({type: FETCH_SUBVERTICALS.FAILURE, error})
    return
  }
  const data = listIn(response?.data)
  if (data) {
    try {
      yield call(writeCache, locale, version, data)
    } catch (failure) {
      // The list is shown even if the device is too full to store it. The next start downloads it again.
      BugReporter.logError(failure)
    }
  }
  const isStillCurrent: boolean = yield call(isCurrentLocale, locale)
  if (isStillCurrent && !data) yield call(showLocalList, locale, yield call(readCache, locale))
  const result = isStillCurrent && data ? {locale, version, data, occupations: mapOccupation(data)} : undefined
  yield put({type: FETCH_SUBVERTICALS.SUCCESS, result})
}

/** Downloads one list at a time, and skips those for a language that is no longer selected. */
function* watchFetchSubverticals(): SagaIterator<void> {
  const requests: Channel<ReturnType<typeof fetchSubverticals>> = yield actionChannel(FETCH_SUBVERTICALS.REQUEST)
  while (true) {
    const {locale, version}: ReturnType<typeof fetchSubverticals> = yield take(requests)
    if (yield call(isCurrentLocale, locale)) yield call(guard(downloadList), locale, version)
    else yield put({type: FETCH_SUBVERTICALS.SUCCESS})
  }
}

export function* categorySaga(): SagaIterator<void> {
  yield takeLatest(FETCH_SUBVERTICALS_VERSION.REQUEST, guard(checkVersion))
  yield call(watchFetchSubverticals)
}
