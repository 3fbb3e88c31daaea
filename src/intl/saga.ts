import type {SagaIterator} from 'redux-saga'
import {all, call, fork, put, select, takeEvery, takeLatest, takeLeading} from 'redux-saga/effects'
import {BugReporter, fetchCMS, fetchEntity, fetchManually, guard} from '@/core'
import type {Action, ReplyEnvelope} from '@/core'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import {
  FETCH_COUNTRY_LIST,
  FETCH_DISTRICT,
  SETUP_INITIAL_LOCALE,
  SETUP_LOCALE,
  UPDATE_COUNTRY,
  UPDATE_LOCALE,
  setupMessages,
} from './actions'
import {updateDateLocale} from './dateLocale'
import {choiceOfDevice, localeFor} from './languageChoice'
import {DEFAULT_LOCALE, toLocaleId} from './locales'
import {type MessageTable, loadMessages, localeData} from './messages'
import {getCountry, getLocale, getLocaleDisplay} from './slice'
import type {DistrictRegion, DistrictReply, LocaleId, RegionOption} from './types'

interface DistrictOption {
  /** A region code, sometimes as text. */
  value: number | string
  children?: Array<{label: string; labelEN: string; children?: Array<{id: number}>}>
}

/** Texts that are already loaded are set synchronously, so that a change of language renders the app only once. */
function* showTexts(locale: LocaleId): SagaIterator<void> {
  try {
    const messages: MessageTable = localeData[locale] ?? (yield call(loadMessages, locale))
    yield put(setupMessages(locale, messages))
  } catch (error) {
    BugReporter.logError(error)
    // Without a table every text shows its `defaultMessage`, which is Chinese.
    yield put(setupMessages(locale, {}))
  }
}

/**
 * Loads texts at launch, before the stored language has reached the store: in that language, or in the phone's own if
 * none has been chosen yet. So even a first start without a connection can show its error.
 */
function* showFirstTexts(): SagaIterator<void> {
  const firstLocale = () =>
    storage.get('locale').then(
      stored => toLocaleId(stored || localeFor(choiceOfDevice(device.language))),
      () => DEFAULT_LOCALE,
    )
  yield call(showTexts, yield call(firstLocale))
}

/** Starts writing to the device while the action is dispatched, so that any later read finds the new language. */
function* followLocale({type}: Action): SagaIterator<void> {
  const locale: LocaleId = yield select(getLocale)
  const country: string = yield select(getCountry)
  // The creators of the other actions have already set the language of dates, but `updateCountry` only knows a region.
  // For Thailand they set English dates, but here it gets Chinese ones.
  if (type === UPDATE_COUNTRY) updateDateLocale(locale === 'th-th' ? 'zh-hk' : locale)
  Promise.all([storage.set('locale', locale), storage.set('country', country)]).catch(BugReporter.logError)
  yield call(showTexts, locale)
}

function* fetchCountries(): SagaIterator<void> {
  yield call(fetchEntity, FETCH_COUNTRY_LIST, 'get', '/api/countrylist')
}

function groupDistricts(reply: DistrictReply, options: DistrictOption[], isChinese: boolean) {
  const regions: Record<number, DistrictRegion> = {}
  const regionList: RegionOption[] = []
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
    regionList.push({
      checkAllLabel: regionLabel,
      label: cityLabel,
      value: regionCode,
      districts: districts.map(district => ({...district, enable: true})),
    })
  }
  return {regions, regionList}
}

function* fetchDistricts(): SagaIterator<void> {
  const locale: string = yield select(getLocaleDisplay)
  const [districts, options]: [
    {response?: ReplyEnvelope<DistrictReply>; error?: Action['error']},
    {response?: ReplyEnvelope<DistrictOption[]>},
  ] = yield all([call(fetchManually, 'get', '/api/district'), call(fetchCMS, undefined, 'get', '/district-options')])
  if (districts.error) {
    yield put({type: FETCH_DISTRICT.FAILURE, error: districts.error})
    return
  }
  const groups = options.response?.data
  yield put({
    type: FETCH_DISTRICT.SUCCESS,
    result: districts.response,
    ...groupDistricts(districts.response?.data ?? {}, Array.isArray(groups) ? groups : [], locale.includes('zh')),
  })
}

export function* intlSaga(): SagaIterator<void> {
  yield fork(guard(showFirstTexts))
  yield takeEvery([SETUP_INITIAL_LOCALE, SETUP_LOCALE, UPDATE_LOCALE, UPDATE_COUNTRY], guard(followLocale))
  yield takeLatest(FETCH_DISTRICT.REQUEST, guard(fetchDistricts))
  // Further requests are ignored while one is in flight, since its reply serves them as well.
  yield takeLeading(FETCH_COUNTRY_LIST.REQUEST, guard(fetchCountries))
}
