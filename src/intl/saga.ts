import type {SagaIterator} from 'redux-saga'
import {all, call, put, select, take, takeEvery, takeLatest} from 'redux-saga/effects'
import {BugReporter, fetchCMS, fetchEntity, fetchManually, guard} from '@/core'
import type {Action, ReplyEnvelope} from '@/core'
import {storage} from '@/platform/storage'
import {
  FETCH_COUNTRY_LIST, FETCH_DISTRICT, SETUP_INITIAL_LOCALE, SETUP_LOCALE, UPDATE_COUNTRY, UPDATE_LOCALE,
} from './actions'
import {updateDateLocale} from './dateLocale'
import {getCountry, getLocale, getLocaleDisplay} from './slice'
import type {District, DistrictRegion} from './types'

interface DistrictReply {
  [cityLabel: string]: {regionCode: number; regionLabel: string; districts?: District[]}
}

interface DistrictOption {
  /** A region code, sometimes as text. */
  value: number | string
  children?: Array<{label: string; labelEN: string; children?: Array<{id: number}>}>
}

/** Begins in the dispatch of the action itself, so that whoever reads the device next finds the new language. */
function* keepLocale({type}: Action): SagaIterator<void> {
  const locale: string = yield select(getLocale)
  const country: string = yield select(getCountry)
  if (type === UPDATE_COUNTRY) updateDateLocale(locale === 'th-th' ? 'zh-hk' : locale)
  Promise.all([storage.set('locale', locale), storage.set('country', country)]).catch(BugReporter.logError)
}

function* fetchCountries(): SagaIterator<void> {
  yield call(fetchEntity, FETCH_COUNTRY_LIST, 'get', '/api/countrylist')
}

/** One at a time: who asks while a request runs is served by its answer. */
function* watchFetchCountryList(): SagaIterator<void> {
  while (true) {
    yield take(FETCH_COUNTRY_LIST.REQUEST)
    yield call(guard(fetchCountries))
  }
}

export function groupDistricts(reply: DistrictReply, options: DistrictOption[], isChinese: boolean) {
  const regions: Record<number, DistrictRegion> = {}
  for (const [cityLabel, {regionCode, regionLabel, districts = []}] of Object.entries(reply)) {
    const option = options.find(({value}) => Number(value) === regionCode)
    regions[regionCode] = {
      cityLabel,
      regionLabel,
      regionCode,
      districts,
      districtsWithRegion: (option?.children ?? []).map(group => {
        const ids = new Set(group.children?.map(({id}) => id))
        return {
          label: isChinese ? group.label : group.labelEN,
          districts: districts.filter(({value}) => ids.has(value)),
        }
      }),
    }
  }
  return regions
}

function* fetchDistricts(): SagaIterator<void> {
  const locale: string = yield select(getLocaleDisplay)
  const [districts, options]: [
    {response?: ReplyEnvelope<DistrictReply>; error?: Action['error']},
    {response?: ReplyEnvelope<DistrictOption[]>},
  ] = yield all([
    call(fetchManually, 'get', '/api/district'),
    call(fetchCMS, undefined, 'get', '/district-options'),
  ])
  if (districts.error) {
    yield put({type: FETCH_DISTRICT.FAILURE, error: districts.error})
    return
  }
  const groups = options.response?.data
  const regions = groupDistricts(
    districts.response?.data ?? {},
    Array.isArray(groups) ? groups : [],
    locale.includes('zh'),
  )
  yield put({type: FETCH_DISTRICT.SUCCESS, result: districts.response, regions})
}

export function* intlSaga(): SagaIterator<void> {
  yield takeEvery([SETUP_INITIAL_LOCALE, SETUP_LOCALE, UPDATE_LOCALE, UPDATE_COUNTRY], guard(keepLocale))
  yield takeLatest(FETCH_DISTRICT.REQUEST, guard(fetchDistricts))
  yield call(watchFetchCountryList)
}
