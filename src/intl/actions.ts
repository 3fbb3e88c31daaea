import {createRequestTypes} from '@/core'
import {updateDateLocale} from './dateLocale'
import {DEFAULT_COUNTRY, DEFAULT_LOCALE} from './locales'
import type {LocaleId} from './types'

export const SETUP_INITIAL_LOCALE = 'SETUP_INITIAL_LOCALE'
export const SETUP_LOCALE = 'SETUP_LOCALE'
export const UPDATE_LOCALE = 'UPDATE_LOCALE'
export const UPDATE_COUNTRY = 'UPDATE_COUNTRY'
export const SETUP_MESSAGES = 'SETUP_MESSAGES'
export const FETCH_COUNTRY_LIST = createRequestTypes('FETCH_COUNTRY_LIST')
export const FETCH_DISTRICT = createRequestTypes('FETCH_DISTRICT')

/** Sets the choice made on the language screen. The start-up saga then opens the next screen. */
export function setupInitialLocale(locale?: string, country?: string) {
  updateDateLocale(locale)
  return {
    type: SETUP_INITIAL_LOCALE,
    payload: {locale: locale || DEFAULT_LOCALE, country: country || DEFAULT_COUNTRY},
  } as const
}

/** Sets the choice stored on the device, or the defaults if there is none. Nothing reads `skipRefresh` at present. */
export function setupLocale(locale?: string, country?: string, skipRefresh?: boolean) {
  updateDateLocale(locale)
  return {
    type: SETUP_LOCALE,
    payload: {locale: locale || DEFAULT_LOCALE, country: country || DEFAULT_COUNTRY, skipRefresh},
  } as const
}

/** `refresh` also re-fetches the districts and categories, whose names come from the back end. */
export function updateLocale(locale: string, country: string, refresh = false) {
  updateDateLocale(locale)
  return {type: UPDATE_LOCALE, payload: {locale, country}, refresh} as const
}

/** Switches to the region's main language. No screen uses this at present. */
export const updateCountry = (country: string, refresh = false) =>
  ({type: UPDATE_COUNTRY, payload: {country}, refresh}) as const

export const setupMessages = (locale: LocaleId, messages: Readonly<Record<string, string>>) =>
  ({type: SETUP_MESSAGES, locale, messages}) as const

export const fetchCountryList = () => ({type: FETCH_COUNTRY_LIST.REQUEST}) as const
export const fetchDistrict = () => ({type: FETCH_DISTRICT.REQUEST}) as const
