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
  /** 0 when the device holds nothing that a version can be read from. */
  version: number
  subverticals?: Subvertical[]
}

const versionKey = (locale: LocaleId) => `${locale}.subvertical.version`
const listKey = (locale: LocaleId) => `${locale}.subvertical`

/** Nobody could offer a service from an empty list: it counts as none. */
const listIn = (sent: unknown) => (Array.isArray(sent) && sent.length > 0 ? withAllBranches(sent) : undefined)

async function readCache(locale: LocaleId): Promise<Cached> {
  let version = 0
  try {
    version = Number(await storage.get(versionKey(locale))) || 0
    return {version, subverticals: listIn(JSON.parse((await storage.get(listKey(locale))) ?? 'null'))}
  } catch {
    // An unreadable cache counts as none; the built-in list serves until the next download.
    return {version}
  }
}

/** The version goes last: a version without its list would keep the app from ever asking for it. */
async function writeCache(locale: LocaleId, version: number, subverticals: Subvertical[]) {
  await storage.set(listKey(locale), JSON.stringify(subverticals))
  await storage.set(versionKey(locale), String(version))
}

/** The list that the device keeps, or else the one that came with the app. */
function* setUpKnown(locale: LocaleId, {version, subverticals: kept}: Cached): SagaIterator<void> {
  const isCacheGood = version > 0 && kept !== undefined
  const subverticals: Subvertical[] = isCacheGood ? kept : yield call(loadBuiltInSubverticals, locale)
  yield put(setupSubvertical(locale, isCacheGood ? version : 0, subverticals, mapOccupation(subverticals)))
  // The next check then downloads what is missing here.
  if (version > 0 && !isCacheGood) yield call(storage.remove, versionKey(locale))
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
  else yield call(setUpKnown, locale, cached)
}

const isCurrent = function* (locale: LocaleId): SagaIterator<boolean> {
  return locale === (yield select(getLocale))
}

function* download(locale: LocaleId, version: number): SagaIterator<void> {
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
      // A full device costs a download at the next start, not the list at hand.
      BugReporter.logError(failure)
    }
  }
  const isWanted: boolean = yield call(isCurrent, locale)
  if (isWanted && !data) yield call(setUpKnown, locale, yield call(readCache, locale))
  const result = isWanted && data ? {locale, version, data, occupations: mapOccupation(data)} : undefined
  yield put({type: FETCH_SUBVERTICALS.SUCCESS, result})
}

/** One after the other; a language that was left while its download waited needs none any more. */
function* watchFetchSubverticals(): SagaIterator<void> {
  const requests: Channel<ReturnType<typeof fetchSubverticals>> = yield actionChannel(FETCH_SUBVERTICALS.REQUEST)
  while (true) {
    const {locale, version}: ReturnType<typeof fetchSubverticals> = yield take(requests)
    if (yield call(isCurrent, locale)) yield call(guard(download), locale, version)
    else yield put({type: FETCH_SUBVERTICALS.SUCCESS})
  }
}

export function* categorySaga(): SagaIterator<void> {
  yield takeLatest(FETCH_SUBVERTICALS_VERSION.REQUEST, guard(checkVersion))
  yield call(watchFetchSubverticals)
}
