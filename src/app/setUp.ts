import type {SagaIterator} from 'redux-saga'
import {all, call, put} from 'redux-saga/effects'
import {CURRENT_ENV} from '@/buildSettings'
import {FETCH_COUNTRY_LIST, FETCH_DISTRICT, setupLocale} from '@/intl'
import {device} from '@/platform/device'
import {isNewer, updates} from '@/platform/updates'
import {isNetworkIssue} from '@/core/requests/failures'
import {fetchCMS, fetchManually} from '@/core/requests/helpers'
import type {Outcome} from '@/core/requests/helpers'
import {BugReporter} from '@/core/tracking/BugReporter'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {APP_META_CONTENT, APP_SHOW_SOFT_UPDATE} from '@/core/shell/actions'
import type {AppMetaContent} from '@/core/shell/slice'

const META_PATH = '/prismic/common/staticContent/zh-hk'

function* checkIsCN(): SagaIterator<boolean> {
  const {response}: Outcome = yield call(fetchManually, 'get', '/api/ip2c')
  return response?.data === 'CN'
}

async function checkForUpdate() {
  try {
    return (await updates.checkStore()).isNeeded
  } catch (error) {
    BugReporter.logError(error)
    return false
  }
}

interface Place {
  isCN: boolean
  /** Only release builds outside mainland China ask for updates. */
  canUpdate: boolean
  isInStore: boolean
}

function* findPlace(): SagaIterator<Place> {
  const isCN: boolean = yield call(checkIsCN)
  const canUpdate = CURRENT_ENV === 'release' && !isCN
  return {isCN, canUpdate, isInStore: canUpdate && (yield call(checkForUpdate))}
}

export type SetUp = 'ready' | 'offline' | 'tooOld'

/** What only a start needs, before anybody's session is looked at. */
export function* setUp(locale: string | undefined, country: string | undefined): SagaIterator<SetUp> {
  const [place, meta]: [Place, Outcome] = yield all([
    call(findPlace),
    call(fetchCMS, undefined, 'get', META_PATH, {params: {contentName: 'pro_app_meta'}}),
  ])
  const content = meta.response?.data as AppMetaContent | undefined
  if (content) yield put({type: APP_META_CONTENT, result: content})
  else if (isNetworkIssue(meta.error)) return 'offline'

  yield put(setupLocale(locale, country, true))

  const required = device.os === 'android' ? content?.android_version : content?.ios_version
  if (place.canUpdate && required && isNewer(required, device.version)) return 'tooOld'
  if (place.isInStore) yield put({type: APP_SHOW_SOFT_UPDATE})

  if (!place.isCN && !UniversalTracker.firebaseTracker) UniversalTracker.initializeFirebase()
  yield put({type: FETCH_COUNTRY_LIST.REQUEST})
  yield put({type: FETCH_DISTRICT.REQUEST})
  return 'ready'
}
