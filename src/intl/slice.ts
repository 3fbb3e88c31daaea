import type {Action, ErrorRecord} from '@/core'
import {
  FETCH_COUNTRY_LIST,
  FETCH_DISTRICT,
  SETUP_INITIAL_LOCALE,
  SETUP_LOCALE,
  SETUP_MESSAGES,
  UPDATE_COUNTRY,
  UPDATE_LOCALE,
} from './actions'
import {DEFAULT_COUNTRY, DEFAULT_LOCALE, localesByCountry, localesOf, toLocaleId} from './locales'
import type {CountryInfo, DistrictRegion, DistrictReply, LocaleId, RegionOption} from './types'

declare module '@/core/state' {
  interface RootState {
    intl: IntlState
  }
}

interface IntlState {
  locale: LocaleId
  /** Always the same as `locale`. */
  localeDisplay: LocaleId
  country: string
  /** The texts of `locale`; undefined until they have loaded. */
  messages?: Readonly<Record<string, string>>
  /** The languages of the region that `updateCountry` chose. */
  localeOptions: readonly LocaleId[]
  countryList: CountryInfo[]
  isFetchingCountryList: boolean
  /** As sent by the back end; empty until it has replied, like the next two. */
  districts: DistrictReply
  /** By region code. */
  regions: Record<number, DistrictRegion>
  regionList: RegionOption[]
  /** The language of the district names; still the previous one until those of a new language have loaded. */
  districtLocale?: LocaleId
  isFetchingDistrict: boolean
  error?: ErrorRecord
}

export const builtInCountryList: CountryInfo[] = [
  {
    country: 'HK',
    countryCode: '+852',
    currency: 'HKD',
    currencyDisplay: 'HK$',
    label: {ZH_CN: '香港', US_EN: 'Hong Kong'},
  },
  {
    country: 'TW',
    countryCode: '+886',
    currency: 'TWD',
    currencyDisplay: 'NT$',
    label: {ZH_CN: '臺灣', US_EN: 'Taiwan'},
  },
  {
    country: 'SG',
    countryCode: '+65',
    currency: 'SGD',
    currencyDisplay: 'S$',
    label: {ZH_CN: '新加坡', US_EN: 'Singapore'},
  },
]

const initialState: IntlState = {
  locale: DEFAULT_LOCALE,
  localeDisplay: DEFAULT_LOCALE,
  country: DEFAULT_COUNTRY,
  localeOptions: localesByCountry[DEFAULT_COUNTRY],
  countryList: builtInCountryList,
  isFetchingCountryList: false,
  districts: {},
  regions: {},
  regionList: [],
  isFetchingDistrict: false,
}

const withLocale = (state: IntlState, locale: LocaleId, country: string): IntlState => ({
  ...state,
  locale,
  localeDisplay: locale,
  country,
  messages: undefined,
})

export function intlReducer(state: IntlState = initialState, action: Action): IntlState {
  switch (action.type) {
    case SETUP_INITIAL_LOCALE:
    case SETUP_LOCALE:
    case UPDATE_LOCALE: {
      const {locale, country} = action.payload as {locale?: string; country?: string}
      return withLocale(state, toLocaleId(locale), country || DEFAULT_COUNTRY)
    }
    case UPDATE_COUNTRY: {
      const {country} = action.payload as {country: string}
      const locales = localesOf(country)
      return locales ? {...withLocale(state, locales[0], country), localeOptions: locales} : state
    }
    case SETUP_MESSAGES: {
      // Late texts for a language that is no longer selected are ignored, unless there are none at all yet.
      const isIgnored = action.locale !== state.locale && state.messages !== undefined
      if (isIgnored || action.messages === state.messages) return state
      return {...state, messages: action.messages as IntlState['messages']}
    }

    case FETCH_COUNTRY_LIST.REQUEST:
      return {...state, isFetchingCountryList: true}
    case FETCH_COUNTRY_LIST.SUCCESS: {
      const countryList = action.result?.data as CountryInfo[] | null | undefined
      return {...state, isFetchingCountryList: false, countryList: countryList ?? builtInCountryList}
    }
    case FETCH_COUNTRY_LIST.FAILURE:
      return {...state, isFetchingCountryList: false, error: action.error}

    case FETCH_DISTRICT.REQUEST:
      return {...state, isFetchingDistrict: true}
    case FETCH_DISTRICT.SUCCESS:
      return {
        ...state,
        isFetchingDistrict: false,
        districts: (action.result?.data ?? {}) as DistrictReply,
        districtLocale: state.locale,
        regions: action.regions as IntlState['regions'],
        regionList: action.regionList as RegionOption[],
      }
    case FETCH_DISTRICT.FAILURE:
      return {...state, isFetchingDistrict: false, error: action.error}

    default:
      return state
  }
}

export interface HasIntl {
  intl: IntlState
}

export const getLocale = (state: HasIntl) => state.intl.locale
export const getLocaleDisplay = (state: HasIntl) => state.intl.localeDisplay
export const getCountry = (state: HasIntl) => state.intl.country
/** Whether the districts are in the current language; false while there are none. */
export const areDistrictsCurrent = ({intl}: HasIntl) => intl.districtLocale === intl.locale
